namespace Hemline;

public partial class UI_ActivityMagazinePopPage
{
    protected override bool ComesBack => true;

    protected override void OnOpening() => MagazineManager.SetAnnounced(ActivityID);

    void Read()
    {
        if (ActivityManager.IsActivityOpen(ActivityID)) UI_ActivityMagazine.Open(ActivityID);
        else MessageBox.ShowRoll(Texts.ActivityFinish);
    }
}
