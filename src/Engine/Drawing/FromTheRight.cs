namespace Hemline;

/// Arabic and Hebrew are written from the right, and Arabic letters hold hands. Players’ names may be in either.
static class FromTheRight
{
    /// How many forms each Arabic letter from hamza to yeh has: alone, at the end, at the beginning, in the middle. Their own signs stand
    /// one after the other from FirstForm on.
    const string Forms = "122224242444442222444444440000004444444224";
    const char FirstLetter = '\u0621', FirstForm = '\uFE80';
    const int HoldsBothHands = 4;

    public static bool Has(char letter) => letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// As it is seen, from left to right.
    public static string Turn(ReadOnlySpan<char> letters)
    {
        var seen = new char[letters.Length];
        for (var at = 0; at < letters.Length; at++)
        {
            var (isHeld, holds) = (at > 0 && FormsOf(letters[at - 1]) == HoldsBothHands, at + 1 < letters.Length && FormsOf(letters[at + 1]) > 1);
            seen[^(at + 1)] = Form(letters[at], isHeld, holds);
        }
        return new(seen);
    }

    static int FormsOf(char letter) => letter - FirstLetter is >= 0 and var place && place < Forms.Length ? Forms[place] - '0' : 0;

    static char Form(char letter, bool isHeld, bool holds)
    {
        var forms = FormsOf(letter);
        if (forms == 0) return letter;
        var first = FirstForm + Forms[..(letter - FirstLetter)].Sum(form => form - '0');
        return (char)(first + (forms > 1 && isHeld ? 1 : 0) + (forms == HoldsBothHands && holds ? 2 : 0));
    }
}
