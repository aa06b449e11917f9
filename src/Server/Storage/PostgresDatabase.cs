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

    protected internal override string BeginToRead => "BEGIN ISOLATION LEVEL REPEATABLE READ READ ONLY";
    protected override string BeginToWrite => "BEGIN";

    protected override DbConnection Connect()
    {
        var connection = new NpgsqlConnection(address);
        connection.Open();
        return connection;
    }

    /// Two calls that wait for each other's rows have collided, too.
    public override void Save(IReadOnlyList<Change> changes)
    {
        try
        {
            base.Save(changes);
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
