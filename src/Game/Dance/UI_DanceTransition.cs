/*
 * Stands between two steps and leads on to the next one, or to the awards if the dance is over.
 */
namespace Hemline;

public partial class UI_DanceTransition
{
    Dancing? Dance => dance ?? DanceManager.Instance.Dance;
    NPCData Partner => Dance!.Partner;
    string Smile => $"{Partner.NpcPrefab}-smile";
    string Onward => Dance!.IsOver ? Texts.UI_DanceTransition.Awards : Texts.UI_DanceTransition.GoOn;

    /// Without a dance there is nobody to wait for.
    protected override void OnOpen()
    {
        if (Dance == null) UIManager.Return();
    }

    void GoOn()
    {
        if (Dance!.IsOver)
        {
            UI_DanceAllAward.Open(Dance);
            return;
        }
        Close();
        // This ends the old Dancing and begins a new one at the first step without a story.
        DanceManager.Instance.GoOn(Dance.Stage.NPC_ID);
    }
}
