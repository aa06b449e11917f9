using Hemline;
using Hemline.Platform;

// platform --port N             any free one without it; the first line of output names the address
//          --data DIR           where the services keep what they are told; without it, in the user's own folder
//          --until-input-ends   ends with whoever started it
Output.MayBeLost();
await using var platform = await PlatformServer.Start(Value("--data") ?? Path.Combine(House.Data, "platform"), int.Parse(Value("--port") ?? "0"));
Console.WriteLine(platform.Address);
if (args.Contains("--until-input-ends")) await Task.WhenAny(platform.Ended, Task.Run(Console.In.ReadToEnd));
else await platform.Ended;

string? Value(string option) => Array.IndexOf(args, option) is >= 0 and var at ? args[at + 1] : null;
