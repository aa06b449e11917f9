using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Hemline;

/// One value for each key, kept on this device from run to run. A key belongs to the signed-in player unless it is global.
public static partial class PlayerPrefsEX
{
    const char Separator = '|';

    /// A text as JSON has it.
    const string Quoted = @"""(?:[^""\\\p{Cc}]|\\[""\\/bfnrt]|\\u[0-9A-Fa-f]{4})*""";

    static readonly JsonSerializerOptions format = new() { TypeInfoResolver = WasAttribute.Resolver };

    static JsonObject values = [];
    static string file = "";

    /// The disk takes longer than a frame has. What comes while it works takes the place of what still waits.
    static Task writing = Task.CompletedTask;
    static byte[]? waiting;

    static PlayerPrefsEX() => AppDomain.CurrentDomain.ProcessExit += (_, _) => writing.Wait();

    /// The file that couldn't be read. It may hold the only key to an account, so nothing is written over it, and nobody plays without it.
    public static string? Unreadable { get; private set; }

    public static void Open(string path)
    {
        writing.Wait();
        (file, values, Unreadable) = (path, [], null);
        try
        {
            if (Files.Read(path, File.ReadAllText) is not { } text || Take(text)) return;
            File.Copy(path, path + ".damaged", overwrite: true);
            foreach (Match one in Whole().Matches(text)) values[$"{JsonNode.Parse(one.Groups[1].Value)}"] = JsonNode.Parse(one.Groups[2].Value);
            Log.Warn($"{path} is damaged, and {values.Count} of its settings are still good");
            Save();
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Error(error.Message);
            Unreadable = path;
        }
    }

    /// False if the file is damaged.
    static bool Take(string text)
    {
        try
        {
            if (JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) is not JsonObject read) return false;
            values = read;
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// A key and its value. In a damaged file there may be whole ones before and behind the hole.
    [GeneratedRegex($@"({Quoted})\s*:\s*({Quoted}|-?(?:0|[1-9]\d*)(?=\s*[,}}]))")]
    private static partial Regex Whole();

    public static string GetKey(string key, bool isGlobal) => isGlobal ? key : $"{Player.Me.OpenId}_{key}";
    public static bool HasKey(string key, bool isGlobal) => values.ContainsKey(GetKey(key, isGlobal));

    public static void DeleteKey(string key, bool isGlobal)
    {
        if (values.Remove(GetKey(key, isGlobal))) Save();
    }

    public static void SetString(string key, string value, bool isGlobal) => Set(key, value, isGlobal);
    public static string GetString(string key, bool isGlobal) => Get(key, isGlobal) is { } value ? value.ToString() : "";

    /// Under the names of its properties, as the server remembers players: one that is called otherwise needs a [Was].
    public static void SetObject<T>(string key, T value, bool isGlobal) where T : class => SetString(key, JsonSerializer.Serialize(value, format), isGlobal);
    public static T? GetObject<T>(string key, bool isGlobal) where T : class => GetString(key, isGlobal) is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text, format) : null;

    public static void SetInt(string key, int value, bool isGlobal) => Set(key, value, isGlobal);

    /// Also a number that was stored as text.
    public static int GetInt(string key, bool isGlobal) => Number<int>(GetString(key, isGlobal));

    public static void SetBool(string key, bool value, bool isGlobal) => Set(key, value.ToString(), isGlobal);
    public static bool GetBool(string key, bool isGlobal) => IsTrue(GetString(key, isGlobal));

    /// An empty array replaces the old one; for all other arrays it changes nothing, and the answer is false.
    public static bool SetIntArray(string key, int[]? array, bool isGlobal) => array != null && SetJoined(key, array, Separator, isGlobal);
    public static bool SetFloatArray(string key, float[] array, bool isGlobal) => array.Length > 0 && SetJoined(key, array, Separator, isGlobal);
    public static bool SetBoolArray(string key, bool[] array, bool isGlobal) => array.Length > 0 && SetJoined(key, array, Separator, isGlobal);

    public static bool SetStringArray(string key, string[] array, bool isGlobal, char separator = '\n') =>
        array.Length > 0 && SetJoined(key, array, separator, isGlobal);

    public static int[] GetIntArray(string key, bool isGlobal) => [.. Parts(key, isGlobal).Select(Number<int>)];
    public static float[] GetFloatArray(string key, bool isGlobal) => [.. Parts(key, isGlobal).Select(Number<float>)];
    public static bool[] GetBoolArray(string key, bool isGlobal) => [.. Parts(key, isGlobal).Select(IsTrue)];

    public static string[] GetStringArray(string key, bool isGlobal, char separator = '\n') =>
        HasKey(key, isGlobal) ? GetString(key, isGlobal).Split(separator) : [];

    /// Where nothing is stored yet: so many of the value.
    public static int[] GetIntArray(string key, int otherwise, int size, bool isGlobal) =>
        HasKey(key, isGlobal) ? GetIntArray(key, isGlobal) : Filled(otherwise, size);

    public static float[] GetFloatArray(string key, float otherwise, int size, bool isGlobal) =>
        HasKey(key, isGlobal) ? GetFloatArray(key, isGlobal) : Filled(otherwise, size);

    public static bool[] GetBoolArray(string key, bool otherwise, int size, bool isGlobal) =>
        HasKey(key, isGlobal) ? GetBoolArray(key, isGlobal) : Filled(otherwise, size);

    public static string[] GetStringArray(string key, string otherwise, int size, bool isGlobal, char separator = '\n') =>
        HasKey(key, isGlobal) ? GetStringArray(key, isGlobal, separator) : Filled(otherwise, size);

    public static void SetVector3(string key, Vector3 vector, bool isGlobal) => SetFloatArray(key, [vector.X, vector.Y, vector.Z], isGlobal);
    public static Vector3 GetVector3(string key, bool isGlobal) => GetFloatArray(key, isGlobal) is [var x, var y, var z, ..] ? new(x, y, z) : default;

    /// The steps that the player has reached in a conversation.
    public static SNSPathData[] GetSNSPathData(int id) =>
        [.. GetStringArray(PathKey(id), isGlobal: false).Where(line => line != "").Select(line => line.Split(',')).Select(step => new SNSPathData(Number<int>(step[0]), Number<ulong>(step[1])))];

    /// False, and the earlier path stays, if there is none.
    public static bool SaveSNSPathData(int id, IEnumerable<SNSPathData> datas) =>
        SetStringArray(PathKey(id), [.. datas.Select(step => string.Create(CultureInfo.InvariantCulture, $"{step.id},{step.ts}"))], isGlobal: false);

    public static void DeleteSNSPathData(int id) => DeleteKey(PathKey(id), isGlobal: false);

    static string PathKey(int id) => $"SNSPath_{id}";

    /// Every change is on its way to the disk at once, so that none is lost whichever way the game ends.
    public static void Save()
    {
        if (Unreadable != null) return;
        var path = file;
        if (Interlocked.Exchange(ref waiting, JsonSerializer.SerializeToUtf8Bytes(values)) != null) return;
        // Whoever could read DeviceId there could sign in as the player.
        writing = writing.ContinueWith(_ => Device.Keep(path, Interlocked.Exchange(ref waiting, null)!, isSecret: true), TaskScheduler.Default);
    }

    static void Set(string key, JsonNode value, bool isGlobal)
    {
        var name = GetKey(key, isGlobal);
        if (JsonNode.DeepEquals(values[name], value)) return;
        values[name] = value;
        Save();
    }

    static JsonNode? Get(string key, bool isGlobal) => values[GetKey(key, isGlobal)];

    static bool SetJoined<T>(string key, T[] array, char separator, bool isGlobal)
    {
        Set(key, string.Join(separator, array.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture))), isGlobal);
        return true;
    }

    static string[] Parts(string key, bool isGlobal) => GetString(key, isGlobal) is { Length: > 0 } text ? text.Split(Separator) : [];

    static T Number<T>(string text) where T : struct, ISpanParsable<T> => T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : default;

    static bool IsTrue(string text) => text.Equals(bool.TrueString, StringComparison.OrdinalIgnoreCase);

    static T[] Filled<T>(T value, int size) => [.. Enumerable.Repeat(value, size)];
}
