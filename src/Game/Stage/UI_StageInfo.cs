namespace Hemline;

public partial class UI_StageInfo
{
    Stage stage = null!;

    protected override void OnOpening() => stage = new(stageID);
}
