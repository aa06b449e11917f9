/*
 * Checks which movements of a finger open UI_FlickMenu and which close it. Flick plays a movement
 * through Pointer, one frame of the loop for each step, and the tests then read isShowMenu.
 */
using Nuq;

namespace Hemline.Tests;

public sealed class FlickTests : PlayedGame
{
    /// <summary>
    /// The refused rows each spoil one thing in the first: a start at 300 is too far from the edge,
    /// 200 across and 300 down is too steep, and 30 frames are too slow.
    /// </summary>
    [Theory]
    [InlineData(FlickPosition.Left, 20, 300, 0, 5, true)]
    [InlineData(FlickPosition.Right, 1060, -300, 100, 5, true)]
    [InlineData(FlickPosition.Left, 300, 300, 0, 5, false)]
    [InlineData(FlickPosition.Left, 20, 200, 300, 5, false)]
    [InlineData(FlickPosition.Left, 20, 300, 0, 30, false)]
    public void The_quick_menu_wants_a_quick_finger_from_its_edge(FlickPosition edge, float from, float x, float y, int frames, bool comes)
    {
        UI_FlickMenu.Open(edge);
        WaitFor("UI_FlickMenu");
        Flick(from, x, y, frames);
        Assert.Equal(comes, UIManager.GetUI<UI_FlickMenu>()!.isShowMenu);

        // From anywhere it is flicked away again.
        Flick(540, -x, 0, 5);
        Assert.False(UIManager.GetUI<UI_FlickMenu>()!.isShowMenu);
    }

    [Fact]
    public void Where_it_has_a_button_only_that_brings_it()
    {
        Nuq.Nuq.ShowMenuButton(true);
        WaitFor("UI_FlickMenu");
        // The same flick opens the menu in the first row above.
        Flick(20, 300, 0, 5);
        Assert.False(UIManager.GetUI<UI_FlickMenu>()!.isShowMenu);
        Tap("UI_FlickMenu/MenuButton");
        Assert.True(UIManager.GetUI<UI_FlickMenu>()!.isShowMenu);
        Nuq.Nuq.OnClickMenuButton();
        Assert.False(UIManager.GetUI<UI_FlickMenu>()!.isShowMenu);
    }

    void Flick(float from, float x, float y, int frames)
    {
        const float Height = 1300;
        Pointer.Press(from, Height);
        // Counting from 1 makes the last step land exactly on the full distance: 300 in 5 frames
        // moves 60 each.
        for (var frame = 1; frame <= frames; frame++)
        {
            Pointer.Move(from + x * frame / frames, Height + y * frame / frames);
            Loop.Frame();
        }
        Pointer.Release();
        Wait(1);
    }
}
