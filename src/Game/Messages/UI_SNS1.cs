/*
 * Shows two lists taken from SNSManager, the unread conversations and the people behind them, on
 * opening and again at each SNSDataChangeEvent; a person's row opens her messages or calls, or a
 * short notice if there are none.
 */
namespace Hemline;

public enum ListType { New = 1, Npc = 2 }

public partial class UI_SNS1
{
    SNSData[] newDatas = [];
    NPCData[] npcs = [];

    protected override void RegisterEvents() => Listen(SNSManager.SNSDataChangeEvent, Load);

    protected override void OnOpening()
    {
        // Must come before the choice of list, which looks at newDatas: none new leads to Npc.
        Load();
        // On the way back she finds the list that she left.
        list ??= newDatas.Length > 0 ? ListType.New : ListType.Npc;
    }

    void Load() => (newDatas, npcs) = (SNSManager.Instance.GetNewDatas(), SNSManager.Instance.GetNpcs());
}

public partial class UI_SNS1_NpcList_Item
{
    bool HasChats => SNSManager.Instance.GetNpcDatas(npc, SNSType.ShortMessage).Length > 0;
    bool HasCalls => SNSManager.Instance.GetNpcDatas(npc, SNSType.PhoneCall).Length > 0;

    void ShowChats()
    {
        if (HasChats) UI_SNS_MessageList.Open(npc);
        else MessageBox.ShowRoll(Texts.UI_SNS_NpcList_Item.NoMessageText);
    }

    void ShowCalls()
    {
        if (HasCalls) UI_SNS_CallList.Open(npc);
        else MessageBox.ShowRoll(Texts.UI_SNS_NpcList_Item.NoCallText);
    }
}
