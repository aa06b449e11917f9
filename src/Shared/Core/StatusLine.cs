namespace Hemline;

/// One line of a terminal that changes. In a file or a pipe it would be hundreds, so there only the first one stands.
public static class StatusLine
{
    static readonly Lock pen = new();
    static int length;
    static bool hasBegun;

    public static void Show(string text)
    {
        lock (pen)
        {
            if (Console.IsOutputRedirected)
            {
                if (!hasBegun) Console.WriteLine(text);
                hasBegun = true;
                return;
            }
            Console.Write($"\r{text.PadRight(length)}");
            length = text.Length;
        }
    }

    /// A lasting line takes its place.
    public static void Write(string line)
    {
        lock (pen)
        {
            if (length > 0) Console.Write($"\r{new string(' ', length)}\r");
            length = 0;
            Console.WriteLine(line);
        }
    }
}
