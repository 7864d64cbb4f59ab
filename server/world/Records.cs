using System.Text.Json;
using Microsoft.Data.Sqlite;
using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>Something the world remembers. Whatever it can write as JSON is kept.</summary>
abstract class Record
{
    public string Id { get; init; } = "";
}

/// <summary>
/// Everything the world remembers, in one file. A rule takes a record and changes it, no more: at the end of
/// its step the records it took are compared with what the file holds, and the changed ones are written together.
/// So never keep a record from one step to the next; keep its id.
/// </summary>
sealed class Records : IDisposable
{
    /// <summary>What can only be read is worked out from the rest.</summary>
    static readonly JsonSerializerOptions Json = new()
    {
        IgnoreReadOnlyProperties = true,
        Converters = { new MessageText<Reward>(Reward.Parser), new MessageText<Notification>(Notification.Parser) },
    };

    const int Busy = 5;

    readonly SqliteConnection file;
    readonly Dictionary<Type, Dictionary<string, Entry>> kinds = [];
    readonly HashSet<Entry> taken = [];

    public Records(string path)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 };
        file = new SqliteConnection(source.ToString());
        file.Open();
        try
        {
            // Exclusive, because a second server would not see what this one holds in memory.
            // A killed process loses nothing in this mode; only a power cut may cost the last moments.
            Execute("pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = normal;");
            Execute("create table if not exists records (kind text, id text, body blob, primary key (kind, id)) without rowid");
        }
        catch (SqliteException error)
        {
            file.Dispose();
            throw new IOException(error.SqliteErrorCode == Busy ? $"Another server is using {path}." : $"The world in {path} can't be read.", error);
        }
    }

    public T? Find<T>(string id) where T : Record => Kind<T>().TryGetValue(id, out var entry) ? Take<T>(entry) : null;

    public T Get<T>(string id) where T : Record => Find<T>(id) ?? throw new KeyNotFoundException($"No {typeof(T).Name} {id}");

    public IEnumerable<T> All<T>() where T : Record => [.. Kind<T>().Values.Where(entry => entry.Record != null).Select(Take<T>)];

    public T Add<T>(T record) where T : Record
    {
        if (!Kind<T>().TryGetValue(record.Id, out var entry)) Kind<T>()[record.Id] = entry = new Entry(typeof(T), record.Id);
        if (entry.Record != null) throw new InvalidOperationException($"There is a {typeof(T).Name} {record.Id} already");
        entry.Record = record;
        taken.Add(entry);
        return record;
    }

    public void Remove<T>(string id) where T : Record
    {
        if (!Kind<T>().TryGetValue(id, out var entry)) return;
        entry.Record = null;
        taken.Add(entry);
    }

    /// <summary>Writes what the step changed. When this returns, it outlives the process.</summary>
    public void Keep()
    {
        var changes = new List<(Entry Entry, byte[]? Body)>();
        foreach (var entry in taken)
        {
            var body = entry.Record == null ? null : JsonSerializer.SerializeToUtf8Bytes(entry.Record, entry.Kind, Json);
            if (!body.AsSpan().SequenceEqual(entry.Body)) changes.Add((entry, body));
        }

        if (changes.Count > 0)
        {
            using var transaction = file.BeginTransaction();
            foreach (var (entry, body) in changes)
            {
                var (kind, id) = (("$kind", entry.Kind.Name), ("$id", entry.Id));
                if (body == null) Execute("delete from records where kind = $kind and id = $id", kind, id);
                else Execute("insert or replace into records values ($kind, $id, $body)", kind, id, ("$body", body));
            }
            transaction.Commit();
        }

        foreach (var (entry, body) in changes) entry.Body = body;
        foreach (var entry in taken.Where(entry => entry.Record == null)) kinds[entry.Kind].Remove(entry.Id);
        taken.Clear();
    }

    /// <summary>Takes back what a failed step changed.</summary>
    public void Forget()
    {
        foreach (var entry in taken)
        {
            if (entry.Body == null) kinds[entry.Kind].Remove(entry.Id);
            else entry.Record = Read(entry.Kind, entry.Body);
        }
        taken.Clear();
    }

    public void Dispose() => file.Dispose();

    T Take<T>(Entry entry) where T : Record
    {
        taken.Add(entry);
        return (T)entry.Record!;
    }

    Dictionary<string, Entry> Kind<T>() where T : Record
    {
        if (kinds.TryGetValue(typeof(T), out var entries)) return entries;

        entries = [];
        using var command = file.CreateCommand();
        command.CommandText = "select id, body from records where kind = $kind";
        command.Parameters.AddWithValue("$kind", typeof(T).Name);
        using var rows = command.ExecuteReader();
        while (rows.Read())
        {
            var body = rows.GetFieldValue<byte[]>(1);
            entries[rows.GetString(0)] = new Entry(typeof(T), rows.GetString(0)) { Record = Read(typeof(T), body), Body = body };
        }
        return kinds[typeof(T)] = entries;
    }

    static Record Read(Type kind, byte[] body) => (Record)JsonSerializer.Deserialize(body, kind, Json)!;

    void Execute(string sql, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        using var command = file.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in parameters) command.Parameters.AddWithValue(name, value);
        command.ExecuteNonQuery();
    }

    /// <summary>A record and what the file holds of it. No record: removed. No body: not yet written.</summary>
    sealed class Entry(Type kind, string id)
    {
        public Type Kind { get; } = kind;
        public string Id { get; } = id;
        public Record? Record { get; set; }
        public byte[]? Body { get; set; }
    }
}
