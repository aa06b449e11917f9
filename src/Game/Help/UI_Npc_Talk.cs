/*
 * Steps through the sentences, closes after the last or at once without any, and calls back on
 * closing.
 */
namespace Hemline;

public partial class UI_Npc_Talk
{
    int step;

    string Sentence => step < sentence.Length ? sentence[step] : "";

    protected override void OnOpen()
    {
        if (sentence.Length == 0) Close();
    }

    void GoOn()
    {
        if (step + 1 < sentence.Length) step++;
        else Close();
    }

    protected override void OnClose() => callback?.Invoke();
}
