namespace Hemline;

public partial class UI_DelectMeetPostcardGiveUpHint
{
    bool isSilent;

    /// Whoever has said so isn't asked again until tomorrow.
    public static void AskIfDue(Action giveUp)
    {
        if (NewExploreManager.IsDelectMeetTips()) Open(giveUp);
        else giveUp();
    }

    void Silence() => NewExploreManager.SetDelectMeetTipsState(isSilent = !isSilent);

    void GiveUp()
    {
        Close();
        ConfrimAction();
    }
}
