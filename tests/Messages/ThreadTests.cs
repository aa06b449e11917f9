/*
 * Plays the message windows as a person would, by touch and keyboard, and reads the result off the
 * screen. Windows come from the template samples or from messages handed to SNSManager, and each
 * test waits for its window before it looks for anything inside.
 */
namespace Hemline.Tests;

public class ThreadTests : PlayedGame
{
    [Theory]
    [InlineData("ContentText")]
    [InlineData("NpcHeadIcon")]
    public void A_call_goes_on_wherever_it_is_touched(string place)
    {
        Templates.Samples.First(sample => sample.Window == "UI_SNS_Call").Open();
        WaitFor("UI_SNS_Call");
        Wait(2);
        // Both are read before the press, because the old text is needed for comparison once the
        // call has moved on.
        var (said, touched) = (Text("UI_SNS_Call/ContentText"), Find($"UI_SNS_Call/{place}").PlaceOnScreen);
        Pointer.Press(touched.MidX, touched.MidY);
        Pointer.Release();
        Wait(0.5);
        Assert.NotEqual(said, Text("UI_SNS_Call/ContentText"));
    }

    [Fact]
    public void A_chat_that_is_over_is_read_from_its_first_line()
    {
        Templates.Samples.First(sample => sample.Window == "UI_SNS_SendMessage").Open();
        WaitFor("UI_SNS_SendMessage");
        Wait(1);
        var lines = (ListView)Find("UI_SNS_SendMessage/MessageList");
        Assert.Equal(0, lines.Position);
        // The last line must be out of sight. In a chat that fits the window, position 0 would
        // prove nothing.
        Assert.True(lines.InSight.Last < lines.Count - 1);
    }

    [Fact]
    public void Whoever_answers_by_the_keyboard_reads_to_the_end()
    {
        Templates.Samples.Last(sample => sample.Window == "UI_SNS_SendMessage").Open();
        WaitFor("UI_SNS_SendMessage");
        var isOver = false;
        for (var press = 0; press < 100 && Sees("UI_SNS_SendMessage"); press++)
        {
            var lines = (ListView)Find("UI_SNS_SendMessage/MessageList");
            // Looked up before each Enter, since the window may be gone after it. What remains is
            // the last look before it closed.
            isOver = Sees($"UI_SNS_SendMessage/MessageList[{lines.Count - 1}]/EndLine");
            Key("Enter");
            Wait(1);
        }
        Assert.True(isOver);
        Assert.False(Sees("UI_SNS_SendMessage"));
    }

    [Fact]
    public void Whoever_wrote_first_is_heard_first()
    {
        const int First = 2, Second = 3;
        // The later message is put first in the list, so taking them in list order would show the
        // wrong one.
        SNSManager.Instance.LogIn(new() { sns = [new(Second, SNSDataStatus.Get, time: 200), new(First, SNSDataStatus.Get, time: 100)] });
        _ = SNSManager.Instance.CheckNewMessage();
        WaitFor("UI_SNS_NewMessageTips");
        Assert.Equal(First, UIManager.GetUI<UI_SNS_NewMessageTips>()!.data.ID);
    }

    [Fact]
    public void A_note_came_when_the_list_says_however_late_it_is_read()
    {
        // It came 25 minutes ago, so a window that showed the time of opening would differ from
        // the list.
        SNSManager.Instance.LogIn(new() { sns = [new(2, SNSDataStatus.Get, (ulong)Clock.Now - 1_500)] });
        UI_SNS1.Open();
        WaitFor("UI_SNS1");
        var came = Text("UI_SNS1/NewMessageList[0]/_timeText");
        Tap("UI_SNS1/NewMessageList[0]/_contentText");
        WaitFor("UI_SNS_SendMessage");
        Wait(1);
        // The list may write more in front of the time, so the end alone is compared.
        Assert.EndsWith(Text("UI_SNS_SendMessage/MessageList[0]/_timeText"), came);
    }

    /// The money at the top still lies below it, and leads to the store.
    [Fact]
    public void A_call_that_is_over_hides_what_lies_below_it_from_fingers_too()
    {
        Templates.Samples.First(sample => sample.Window == "UI_SNS_Call").Open();
        WaitFor("UI_SNS_Call");
        for (var line = 0; line < 20 && Sees("UI_SNS_Call/BtnNext"); line++)
        {
            Tap("UI_SNS_Call/BtnNext");
            Wait(2);
        }
        Assert.True(Sees("UI_SNS_Call/BtnClose"));
        // Tap throws when the widget cannot be reached. The same tap succeeds once the call is
        // closed, which shows that the call was what stood in its way.
        Assert.Throws<PlayError>(() => Tap("UI_TopBar/BtnDiamond_Jia"));
        Tap("UI_SNS_Call/BtnClose");
        Tap("UI_TopBar/BtnDiamond_Jia");
        WaitFor("UI_DiamondStore");
    }
}
