/*
 * Serves one kind of request over HTTP, with nothing behind it but a signature check and a fixed
 * list of SQLite commands. Run creates the tables, builds the commands once, starts the web server
 * and prints its address. Each request then recomputes the signature, and if it matches, runs the
 * list from BEGIN to COMMIT. All requests share one connection and the same command objects, so
 * they take turns at the lock.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Hemline.Bench;

/// The least that a purchase can cost on this machine: a signed letter, and one transaction that takes money, gives the thing and remembers the answer.
static class BareServer
{
    const int Price = 10;

    public static async Task<int> Run(string file)
    {
        var (database, writing) = (new SqliteConnection($"Data Source={file}"), new Lock());
        database.Open();
        // The tables are created without IF NOT EXISTS, so the file must not hold them yet. With
        // these two settings a commit doesn't wait for the disk each time.
        Prepare("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; CREATE TABLE Owned (Player TEXT, Item INTEGER, Num INTEGER, PRIMARY KEY (Player, Item)); CREATE TABLE Answer (Player TEXT PRIMARY KEY, Text TEXT)").ExecuteNonQuery();
        // The order matters: everything between BEGIN and COMMIT is kept or lost together. A
        // player's first purchase creates her purse with int.MaxValue and takes nothing; from the
        // second on, 10 goes each time.
        SqliteCommand[] purchase =
        [
            Prepare("BEGIN IMMEDIATE"),
            Prepare("SELECT Num FROM Owned WHERE Player = @player AND Item = 1"),
            Prepare($"INSERT INTO Owned VALUES (@player, 1, {int.MaxValue}) ON CONFLICT DO UPDATE SET Num = Num - {Price}"),
            Prepare("INSERT INTO Owned VALUES (@player, 2, 1) ON CONFLICT DO UPDATE SET Num = Num + 1"),
            Prepare("INSERT INTO Answer VALUES (@player, 'done') ON CONFLICT DO UPDATE SET Text = 'done'"),
            Prepare("COMMIT"),
        ];

        var builder = WebApplication.CreateSlimBuilder();
        // Start-up messages are below this level, so they don't mix with the address on standard
        // output.
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        await using var web = builder.Build();
        // Port 0 lets the system choose a free one, which is why the address is read back after
        // the start.
        web.Urls.Add("http://127.0.0.1:0");
        web.MapPost("/api/{module}/", async (string module, HttpContext context) =>
        {
            var form = (await context.Request.ReadFormAsync()).ToDictionary(field => field.Key, field => field.Value.ToString());
            var (headers, token) = (context.Request.Headers, Letter.Sign(LocalGame.PrivateKey, module, form));
            var player = headers["X-Kelbra-device"].ToString();
            // A letter that doesn't match is answered before the lock, so it costs no database
            // time.
            if (headers["X-Kelbra-token"] != token || headers["X-Kelbra-seal"] != Letter.SealOf(LocalGame.PrivateKey, token, headers["X-Kelbra-sequence"].ToString(), player))
                return """{"status":1}""";
            // Held for the whole list: another request in between would change the player in the
            // shared parameters and land in this transaction.
            lock (writing)
                foreach (var step in purchase)
                {
                    if (step.Parameters.Count > 0) step.Parameters[0].Value = player;
                    step.ExecuteScalar();
                }
            return """{"status":0}""";
        });
        await web.StartAsync();
        Console.WriteLine(web.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First());
        // Keeps serving until whoever started the process closes its standard input.
        await Console.In.ReadToEndAsync();
        return 0;

        SqliteCommand Prepare(string sql)
        {
            var command = database.CreateCommand();
            command.CommandText = sql;
            if (sql.Contains("@player", StringComparison.Ordinal)) command.Parameters.Add(new SqliteParameter("@player", ""));
            return command;
        }
    }
}
