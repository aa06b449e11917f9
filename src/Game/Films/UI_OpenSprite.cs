namespace Hemline;

public partial class UI_OpenSprite
{
    const double Pause = 0.1;

    bool isThere;

    string Address => NoticeManager.PictureOf(path);

    /// A picture that can't be had shows nothing.
    protected override async void OnOpen()
    {
        while (Pictures.Exists(Address) == null) await Seconds(Pause);
        isThere = Pictures.Exists(Address) == true;
        if (!isThere) Close();
    }
}
