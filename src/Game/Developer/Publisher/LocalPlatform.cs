using System.Text;

namespace Hemline;

/// The outside services, played by a program on this machine. Only whoever builds the game has that program.
public static class LocalPlatform
{
    const string Program = "Platform.dll";

    static HouseProcess? process;

    /// Null until it is started. From then on the game counts on it, also while it is stopped.
    public static Uri? Address => process?.Address;

    public static bool IsRunning => process is { Process.HasExited: false };

    public static void Start()
    {
        if (process == null) process = new(Program, "--data", Path.Combine(Device.Folder, "platform"));
        else if (process.Process.HasExited) process.StartAgain();
        Services.Collector = $"{Address}";
    }

    /// In the midst of whatever it does.
    public static void Stop() => process?.Kill();

    /// How it answers from now on, as Behaviour there reads it: {"seconds": 5, "status": 500, "says": "", "losesAnswers": true}.
    public static void Behave(string json)
    {
        using var http = new HttpClient(SafeAddress.Way());
        using var message = new HttpRequestMessage(HttpMethod.Put, new Uri(Address!, "behaviour")) { Content = new StringContent(json, Encoding.UTF8, "application/json") };
        using var answer = http.Send(message);
        answer.EnsureSuccessStatusCode();
    }

    /// The game has never heard of it.
    public static void Forget()
    {
        process?.Dispose();
        process = null;
        Services.Collector = Services.Settings.AnalyticsCollector;
    }
}
