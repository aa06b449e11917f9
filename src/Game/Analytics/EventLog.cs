using System.Text.Encodings.Web;
using System.Text.Json;

namespace Hemline;

/// Stands in for the services that count how the game is played: whatever would be sent to one becomes a line of events.jsonl in the device's folder.
public static class EventLog
{
    const long MostBytes = 1 << 20;

    static readonly JsonSerializerOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string File => Path.Combine(Device.Folder, "events.jsonl");

    /// Whatever goes wrong here, the game never notices.
    public static void Write(string service, string name, object values)
    {
        try
        {
            Directory.CreateDirectory(Device.Folder);
            if (new FileInfo(File) is { Exists: true, Length: > MostBytes }) System.IO.File.Move(File, $"{File}.old", overwrite: true);
            System.IO.File.AppendAllText(File, JsonSerializer.Serialize(new { time = Clock.Now, service, name, values }, format) + "\n");
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Error($"{service}, {name}: {error.Message}");
        }
    }
}
