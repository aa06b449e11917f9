using System.Text;

namespace Hemline;

/// What a program says may go to a full disk, too. Then it is lost, and the program goes on.
public sealed class Output : TextWriter
{
    readonly TextWriter writer;

    Output(TextWriter writer) => this.writer = writer;

    /// The first thing that each program does.
    public static void MayBeLost()
    {
        Console.SetOut(new Output(Console.Out));
        Console.SetError(new Output(Console.Error));
    }

    public override Encoding Encoding => writer.Encoding;
    public override void Write(char letter) => Try(() => writer.Write(letter));
    public override void Write(char[] buffer, int index, int count) => Try(() => writer.Write(buffer, index, count));
    public override void Write(string? text) => Try(() => writer.Write(text));
    public override void WriteLine(string? line) => Try(() => writer.WriteLine(line));

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (IOException)
        {
        }
    }
}
