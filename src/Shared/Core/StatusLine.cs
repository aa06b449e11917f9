namespace Hemline;

/// One line of a terminal that changes. In a file it would be hundreds, so there it says nothing.
public static class StatusLine
{
    static readonly Lock pen = new();
    static int length;

    public static void Show(string text)
    {
        if (Console.IsOutputRedirected) return;
        lock (pen)
        {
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
