using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Hemline;

/// A program of this house that answers beside the one that started it, and ends with it, whichever way that ends.
public class HouseProcess : IDisposable
{
    readonly string[] options;

    /// Keeps the address while nobody answers there, or the system could give it to the next program that asks for any.
    Socket? place;

    public HouseProcess(string program, params string[] options)
    {
        this.options = [PathOf(program), .. options, "--until-input-ends"];
        Process = Start(port: 0);
    }

    public static string PathOf(string program) => Path.Combine(AppContext.BaseDirectory, program);

    public Process Process { get; private set; }

    public Uri Address { get; private set; } = null!;

    protected bool IsDone { get; private set; }

    /// In the midst of whatever it does.
    public void Kill()
    {
        Process.Kill();
        Process.WaitForExit();
        // Elsewhere, whoever has it has it alone.
        if (!OperatingSystem.IsLinux()) return;
        place = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        place.Bind(new IPEndPoint(IPAddress.Loopback, Address.Port));
    }

    /// At the address that clients know already.
    public void StartAgain()
    {
        Process = Start(Address.Port);
        place?.Dispose();
    }

    /// The first line that it writes says where it listens. The rest must be read as well: it would wait for that some time.
    Process Start(int port)
    {
        // Beside a shipped game each program has its own runtime; a player has no dotnet.
        var program = House.IsShipped ? Path.ChangeExtension(options[0], OperatingSystem.IsWindows() ? "exe" : null) : null;
        if (Array.Find([options[0], program], file => file != null && !File.Exists(file)) is { } missing) throw new MissingProgram(missing);
        string[] command = program != null ? [program, .. options[1..]] : ["dotnet", .. options];
        // On Windows it would open a console beside the game.
        var start = new ProcessStartInfo(command[0], [.. command[1..], "--port", $"{port}"]) { RedirectStandardInput = true, RedirectStandardOutput = true, CreateNoWindow = true };
        var process = Begin(start);
        Address = new(process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"{options[0]} didn't start; its errors stand above"));
        _ = Task.Run(() => PassOn(process.StandardOutput));
        return process;
    }

    /// It can be missing, or something that looks after the machine may not let it run.
    static Process Begin(ProcessStartInfo start)
    {
        try
        {
            return Process.Start(start)!;
        }
        catch (Win32Exception error)
        {
            throw new InvalidOperationException($"{start.FileName} didn't start: {error.Message}");
        }
    }

    static async Task PassOn(StreamReader output)
    {
        while (await output.ReadLineAsync() is { } line) Console.Error.WriteLine(line);
    }

    public void Dispose()
    {
        IsDone = true;
        place?.Dispose();
        Process.StandardInput.Close();
        Process.WaitForExit();
        Process.Dispose();
    }
}

/// Something that looks after the machine may have taken it away.
public sealed class MissingProgram(string file) : InvalidOperationException($"{file} is missing")
{
    public string File => file;
}
