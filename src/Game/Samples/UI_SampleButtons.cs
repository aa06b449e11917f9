/*
 * Holds the values of sample controls, and counts a choice even when the page stays the same.
 */
namespace Hemline;

public partial class UI_SampleButtons
{
    float volume = 0.5f, amount = 3;
    int page = 1, changes, count;
    bool isOn;

    void Choose(int other)
    {
        page = other;
        changes++;
    }
}
