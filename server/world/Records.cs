using System.Numerics;
using Microsoft.Data.Sqlite;

namespace Gridora.Server;

/// <summary>
/// The saved world: one SQLite file, cached in memory. A rule fetches a record and modifies it; <see cref="Commit"/> compares
/// every record fetched in the transaction with its saved form and writes those that changed.
/// So never hold a record from one transaction to the next; hold its id.
/// </summary>
sealed class Records : IDisposable
{
    /// <summary>Raise it when older builds must no longer open the file. Version 2 added the checksums; 0 has the same layout as 1.</summary>
    const int FormatVersion = 2;
    const int SqliteError = 1;
    const int SqliteBusy = 5;
    const int SqliteCorrupt = 11;
    const int SqliteNotADatabase = 26;

    readonly SqliteConnection file;
    /// <summary>By kind, the rows of the tables that have not been used yet.</summary>
    readonly Dictionary<string, List<(string Id, byte[] Body)>> unused = [];
    readonly Dictionary<Type, Table> tables = [];
    readonly HashSet<Entry> tracked = [];

    public Records(string path)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 };
        file = new SqliteConnection(source.ToString());
        try
        {
            file.Open();
            // Exclusive, because a second server would not see what this one holds in memory.
            // A killed process loses nothing in this mode; only a power cut may cost the last commits.
            Execute("pragma locking_mode = exclusive");
            Execute("pragma journal_mode = wal");
            Execute("pragma synchronous = normal");
            using var upgrade = file.BeginTransaction();
            AddMissingColumns(path);
            ReadAll(path);
            // Written even if it is unchanged, so that a file which can't be written is refused now.
            Execute($"pragma user_version = {FormatVersion}");
            upgrade.Commit();
        }
        catch (SqliteException error)
        {
            file.Dispose();
            throw error.SqliteErrorCode switch
            {
                SqliteBusy => new IOException($"Another server is using {path}.", error),
                // The first is general, but these statements fail with it only if the file's header is damaged.
                SqliteError or SqliteCorrupt or SqliteNotADatabase => new DamagedWorldException(path, error),
                _ => new IOException($"The world in {path} can't be read.", error),
            };
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    public T? Find<T>(string id) where T : Record => TableOf<T>().Entries.TryGetValue(id, out var entry) ? Track<T>(entry) : null;

    public T Get<T>(string id) where T : Record => Find<T>(id) ?? throw new KeyNotFoundException($"No {typeof(T).Name} {id}");

    /// <summary>Creates a missing record with its default values.</summary>
    public T GetOrAdd<T>(string id) where T : Record, new() => Find<T>(id) ?? Add(new T { Id = id });

    /// <summary>The commit serializes every record returned. In code that runs each second, use <see cref="Where"/>.</summary>
    public List<T> All<T>() where T : Record => Where<T>(_ => true);

    /// <summary>Only the matching records are tracked, so the predicate must not modify any.</summary>
    public List<T> Where<T>(Func<T, bool> predicate) where T : Record =>
        [.. TableOf<T>().Entries.Values.Where(entry => entry.Record is T record && predicate(record)).Select(Track<T>)];

    public T Add<T>(T record) where T : Record
    {
        var table = TableOf<T>();
        if (!table.Entries.TryGetValue(record.Id, out var entry))
            table.Entries[record.Id] = entry = new Entry(table, record.Id);
        if (entry.Record != null)
            throw new InvalidOperationException($"There is a {typeof(T).Name} {record.Id} already");
        entry.Record = record;
        return Track<T>(entry);
    }

    public void Remove<T>(string id) where T : Record
    {
        if (!TableOf<T>().Entries.TryGetValue(id, out var entry))
            return;
        entry.Record = null;
        tracked.Add(entry);
    }

    /// <summary>Writes all changes atomically. When this returns, they survive the process.</summary>
    public void Commit()
    {
        var changes = new List<(Entry Entry, byte[]? Body)>();
        foreach (var entry in tracked)
        {
            var body = entry.Record == null ? null : RecordFormat.Write(entry.Record);
            if (!body.AsSpan().SequenceEqual(entry.Body))
                changes.Add((entry, body));
        }

        if (changes.Count > 0)
        {
            using var transaction = file.BeginTransaction();
            foreach (var (entry, body) in changes)
            {
                var (kind, id) = (("$kind", entry.Table.Kind), ("$id", entry.Id));
                if (body == null)
                    Execute("delete from records where kind = $kind and id = $id", kind, id);
                else
                    Save(entry.Table.Kind, entry.Id, body);
            }
            transaction.Commit();
        }

        foreach (var (entry, body) in changes)
            entry.Body = body;
        foreach (var entry in tracked.Where(entry => entry.Record == null))
            entry.Table.Entries.Remove(entry.Id);
        tracked.Clear();
    }

    /// <summary>Discards all changes since the last commit.</summary>
    public void Rollback()
    {
        foreach (var entry in tracked)
        {
            if (entry.Body == null)
                entry.Table.Entries.Remove(entry.Id);
            else
                entry.Record = (Record)RecordFormat.Read(entry.Table.Type, entry.Body);
        }
        tracked.Clear();
    }

    /// <summary>Keeps the file at its size, as a full disk does.</summary>
    public void StopGrowing(bool stop) => Execute($"pragma max_page_count = {(stop ? 1 : int.MaxValue - 1)}");

    /// <summary>Whether there is room on the disk again. The file keeps the room, so that the next commits succeed too.</summary>
    public bool TryToGrow()
    {
        try
        {
            Execute("insert or replace into records values ('', '', zeroblob(1000000), null)");
            Execute("delete from records where kind = ''");
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    public void Dispose() => file.Dispose();

    void AddMissingColumns(string path)
    {
        var version = (long)Execute("pragma user_version")!;
        if (version > FormatVersion)
            throw new IOException($"The world in {path} was saved by a newer version.");
        if (version == FormatVersion)
            return;
        Execute("create table if not exists records (kind text, id text, body blob, primary key (kind, id)) without rowid");
        Execute("alter table records add column checksum int");
    }

    /// <summary>Reads every row at once, because damage that is noticed later would stop the game.</summary>
    /// <exception cref="DamagedWorldException">A row is not as it was saved.</exception>
    void ReadAll(string path)
    {
        if (Execute("pragma quick_check(1)") is not "ok")
            throw new DamagedWorldException(path);
        var withoutChecksum = new List<(string Kind, string Id, byte[] Body)>();
        using (var command = file.CreateCommand())
        {
            command.CommandText = "select kind, id, body, checksum from records";
            using var rows = command.ExecuteReader();
            while (rows.Read())
            {
                var (kind, id, body) = (rows.GetString(0), rows.GetString(1), rows.GetFieldValue<byte[]>(2));
                if (rows.IsDBNull(3))
                    withoutChecksum.Add((kind, id, body));
                else if (rows.GetInt64(3) != Checksum(kind, id, body))
                    throw new DamagedWorldException(path);
                if (!unused.TryGetValue(kind, out var table))
                    unused[kind] = table = [];
                table.Add((id, body));
            }
        }

        // These were saved by an older version, or edited by hand.
        foreach (var (kind, id, body) in withoutChecksum)
        {
            if (!RecordFormat.CanRead(kind, body))
                throw new DamagedWorldException(path);
            Save(kind, id, body);
        }
    }

    void Save(string kind, string id, byte[] body) =>
        Execute("insert or replace into records values ($kind, $id, $body, $checksum)",
            ("$kind", kind), ("$id", id), ("$body", body), ("$checksum", Checksum(kind, id, body)));

    /// <summary>SQLite checks only its own structure. Damage inside a row can also leave valid JSON, with another id or amount.</summary>
    static long Checksum(string kind, string id, byte[] body)
    {
        var sum = 0u;
        foreach (var letter in kind)
            sum = BitOperations.Crc32C(sum, letter);
        foreach (var letter in id)
            sum = BitOperations.Crc32C(sum, letter);
        foreach (var part in body)
            sum = BitOperations.Crc32C(sum, part);
        return sum;
    }

    T Track<T>(Entry entry) where T : Record
    {
        tracked.Add(entry);
        return (T)entry.Record!;
    }

    Table TableOf<T>() where T : Record => tables.TryGetValue(typeof(T), out var table) ? table : tables[typeof(T)] = Load(typeof(T));

    Table Load(Type type)
    {
        var table = new Table(type, RecordFormat.KindOf(type));
        if (tables.Values.FirstOrDefault(other => other.Kind == table.Kind) is { } clash)
            throw new NotSupportedException($"{type.Name} and {clash.Type.Name} are both stored as \"{table.Kind}\".");

        if (unused.Remove(table.Kind, out var rows))
            foreach (var (id, body) in rows)
                table.Entries[id] = new Entry(table, id) { Record = (Record)RecordFormat.Read(type, body), Body = body };
        return table;
    }

    object? Execute(string sql, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        using var command = file.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in parameters)
            command.Parameters.AddWithValue(name, value);
        return command.ExecuteScalar();
    }

    sealed class Table(Type type, string kind)
    {
        public Type Type { get; } = type;
        public string Kind { get; } = kind;
        public Dictionary<string, Entry> Entries { get; } = [];
    }

    /// <summary>A record and its saved form. A null record is removed; a null body is not yet saved.</summary>
    sealed class Entry(Table table, string id)
    {
        public Table Table { get; } = table;
        public string Id { get; } = id;
        public Record? Record { get; set; }
        public byte[]? Body { get; set; }
    }
}
