using System.Data.Common;
using Npgsql;

namespace Hemline.GameServer;

/// For a town that one machine can't carry: all its servers share this.
public sealed class PostgresDatabase : Database
{
    readonly string address;

    public PostgresDatabase(string address)
    {
        this.address = $"{address};Pooling=false;Max Auto Prepare=1000";
        // Servers that start together would make the same tables.
        using var first = Take();
        first.Execute("SELECT pg_advisory_lock(1)");
        Prepare();
        first.Execute("SELECT pg_advisory_unlock(1)");
    }

    /// Whoever connects to anything else hears what it was, with the password.
    public static bool IsAddress(string text)
    {
        try
        {
            return new NpgsqlConnectionStringBuilder(text).Host != null;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    protected internal override string BeginToRead => "BEGIN ISOLATION LEVEL REPEATABLE READ READ ONLY";
    protected override string BeginToWrite => "BEGIN";

    /// Most of the time they wait for it, and a server has a hundred lines if nobody says otherwise.
    public override int Room => 48;

    public override string IsAmong => "= ANY(@p1)";

    protected override DbConnection Connect()
    {
        var connection = new NpgsqlConnection(address);
        connection.Open();
        return connection;
    }

    /// Two calls that wait for each other's rows have collided, too.
    public override void Save(IReadOnlyList<Change> changes, DatabaseLine? reading = null)
    {
        try
        {
            base.Save(changes, reading);
        }
        catch (PostgresException error) when (error.SqlState == PostgresErrorCodes.DeadlockDetected)
        {
            throw new Collision();
        }
    }

    public override string TypeOf(ColumnKind kind) => kind switch
    {
        ColumnKind.Whole => "BIGINT",
        ColumnKind.Fraction => "DOUBLE PRECISION",
        _ => "TEXT COLLATE \"C\"",
    };
}
