namespace Hemline;

public partial class UI_MagazineConfirm
{
    /// She says so anew for each room.
    bool isAllowed;

    void Publish()
    {
        Close();
        publish(isAllowed);
    }
}
