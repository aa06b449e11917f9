/*
 * Settles the chosen mode first, then enters the next guide.
 */
namespace Hemline;

public partial class UI_SelectGuideMode
{
    async void Choose(GuideMode mode)
    {
        await Call(GuideManager.Instance.ChooseMode(mode));
        GuideManager.Instance.EnterNextGuide();
    }
}
