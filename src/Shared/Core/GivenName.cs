namespace Hemline;

/// The names that a player gives: to herself, to a heroine, to an outfit.
public static class GivenName
{
    public const int MostWeight = 16;

    /// A letter beyond ASCII takes the room of two.
    public static int Weight(string name) => name.Sum(letter => letter < 128 ? 1 : 2);

    /// As much of it as there is room for, and no half letters.
    public static string Cut(string name, int most = MostWeight)
    {
        name = name.Trim();
        while (Weight(name) > most) name = name[..^(char.IsLowSurrogate(name[^1]) ? 2 : 1)];
        return name;
    }
}
