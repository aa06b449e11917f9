namespace Hemline;

public partial class UI_Login2
{
    bool isCovered = true, hasName, isOpenEnd;

    protected override async void OnOpen()
    {
        using var block = Block();
        await Seconds(0.5);
        isCovered = false;
        await Seconds(1.4);
        hasName = true;
        await Seconds(0.7);
        isOpenEnd = true;
    }

    async void OnStartButton_Clicked()
    {
        await Call(GuideManager.Instance.CheckAndSetPlayerInit());
        GuideManager.NoGuideAction();
    }
}
