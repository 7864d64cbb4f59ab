using Gridora.Engine;
using MessagePack;

namespace Gridora.Core;

/// <summary>
/// Keeps values in encrypted files, one for each domain and scope. They are written a second after the first change, and
/// at once when the window loses focus or is minimised and when the game quits. Any thread may call.
/// </summary>
public sealed class LocalPersistenceService : IPersistenceService, IServiceImplementation
{
    const string DeviceScope = "d";
    const string UserScopePrefix = "u";
    const string SaveFileSuffix = "s";
    const string BackupFileSuffix = "b";

    static readonly MessagePackSerializerOptions options = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>Guards the maps. Nothing is written under it.</summary>
    readonly Lock dataLock = new();

    /// <summary>Held while files are written, so that an older state never follows a newer one.</summary>
    readonly Lock diskLock = new();

    readonly Dictionary<string, Dictionary<string, byte[]>> cachedDomains = [];
    readonly HashSet<string> pendingChanges = [];
    readonly HashSet<string> failedChanges = [];
    readonly string basePath = Path.Combine(Files.Data, "zt1");

    /// <summary>From the first change to the writing of all that came by then.</summary>
    public TimeSpan SyncPeriod { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>From a failed write to the next attempt.</summary>
    public TimeSpan RetryPeriod { get; set; } = TimeSpan.FromMinutes(1);

    public T? Get<T>(string key, string? domain, PersistenceScope scope, string? userId, T? defaultValue)
    {
        byte[]? bytes;
        lock (dataLock)
            bytes = Open(domain, scope, userId, out _)?.GetValueOrDefault(key);
        if (bytes is not { Length: > 0 })
            return defaultValue;
        try
        {
            return MessagePackSerializer.Deserialize<T>(bytes, options);
        }
        catch (MessagePackSerializationException)
        {
            return defaultValue;
        }
    }

    public void Set<T>(string key, T? value, string? domain, PersistenceScope scope, string? userId)
    {
        if (value is null)
        {
            Delete(key, domain, scope, userId);
            return;
        }

        var bytes = MessagePackSerializer.Serialize(value, options);
        lock (dataLock)
        {
            if (Open(domain, scope, userId, out var path) is not { } values)
                return;
            values[key] = bytes;
            UpdatePendingChanges(path);
        }
    }

    public void Delete(string key, string? domain, PersistenceScope scope, string? userId)
    {
        lock (dataLock)
            if (Open(domain, scope, userId, out var path) is { } values && values.Remove(key))
                UpdatePendingChanges(path);
    }

    public void DeleteDomain(string? domain, PersistenceScope scope, string? userId)
    {
        lock (dataLock)
            if (GetDomainPath(domain, scope, userId) is { } path)
            {
                cachedDomains[path] = [];
                UpdatePendingChanges(path);
            }
    }

    public IReadOnlyCollection<string> GetDomains(PersistenceScope scope, string? userId)
    {
        var scopeName = GetScopeName(scope, userId);
        return [.. List().Where(path => Path.GetFileName(path) == scopeName).Select(path => path[..^(scopeName.Length + 1)])];
    }

    /// <summary>The users that have values here.</summary>
    public IReadOnlyCollection<string> GetPersistedUserIds() =>
        [.. List().Select(p => Path.GetFileName(p)).Where(s => s.StartsWith(UserScopePrefix) && s.Length > 1).Select(s => s[1..]).Distinct()];

    public void OnSetAsImplementation(object? previousImplementation)
    {
        if (ApplicationEvents.Instance is not { } events)
            return;
        events.Focused += SyncOnChange;
        events.Paused += SyncOnChange;
        events.Quitting += SyncPendingChanges;
    }

    public void OnRemovedAsImplementation()
    {
        if (ApplicationEvents.Instance is { } events)
        {
            events.Focused -= SyncOnChange;
            events.Paused -= SyncOnChange;
            events.Quitting -= SyncPendingChanges;
        }

        SyncPendingChanges();
    }

    /// <summary>Writes all that is not on the disk yet, also what failed before.</summary>
    public void SyncPendingChanges()
    {
        lock (dataLock)
        {
            pendingChanges.UnionWith(failedChanges);
            failedChanges.Clear();
        }

        WritePendingChanges();
    }

    static string GetScopeName(PersistenceScope scope, string? userId) =>
        scope != PersistenceScope.User ? DeviceScope : UserScopePrefix + (string.IsNullOrEmpty(userId) ? "_" : userId);

    /// <summary>
    /// The name of the domain's files below the base folder, without the last letter. Names come from downloads and from
    /// the server: one that would lead elsewhere is refused.
    /// </summary>
    static string? GetDomainPath(string? domain, PersistenceScope scope, string? userId)
    {
        var path = $"{(string.IsNullOrEmpty(domain) ? "_" : domain)}/{GetScopeName(scope, userId)}";
        if (SafePath.IsSafe(path))
            return path;
        Log.Warning($"No values are kept under the name {path}");
        return null;
    }

    DoubleFile FilesOf(string path)
    {
        var file = Path.Combine(basePath, path);
        return new DoubleFile(file + BackupFileSuffix, file + SaveFileSuffix);
    }

    /// <summary>The values of a domain, from the disk if this is the first access; nothing for a refused name.</summary>
    Dictionary<string, byte[]>? Open(string? domain, PersistenceScope scope, string? userId, out string path)
    {
        path = GetDomainPath(domain, scope, userId) ?? "";
        if (path == "")
            return null;
        if (!cachedDomains.TryGetValue(path, out var values))
        {
            var password = path;
            cachedDomains[path] = values = FilesOf(path).Read(file => DomainFile.Read(file, password, options)) ?? [];
        }

        return values;
    }

    void UpdatePendingChanges(string path)
    {
        var wasEmpty = pendingChanges.Count == 0;
        pendingChanges.Add(path);
        if (wasEmpty)
            _ = Task.Delay(SyncPeriod).ContinueWith(_ => WritePendingChanges(), TaskScheduler.Default);
    }

    void SyncOnChange(bool on) => SyncPendingChanges();

    void WritePendingChanges()
    {
        lock (diskLock)
            while (TakeNext(out var path, out var values))
                if (!(values is null ? FilesOf(path).Delete() : FilesOf(path).Write(DomainFile.Write(values, path))))
                    TryAgainLater(path);
    }

    /// <summary>Takes a changed domain and its values as they are now; none when it has become empty.</summary>
    bool TakeNext(out string path, out byte[]? values)
    {
        lock (dataLock)
        {
            path = pendingChanges.FirstOrDefault("");
            values = cachedDomains.GetValueOrDefault(path) is { Count: > 0 } map ? MessagePackSerializer.Serialize(map, options) : null;
            return pendingChanges.Remove(path);
        }
    }

    void TryAgainLater(string path)
    {
        lock (dataLock)
            failedChanges.Add(path);
        _ = Task.Delay(RetryPeriod).ContinueWith(_ => SyncPendingChanges(), TaskScheduler.Default);
    }

    /// <summary>The paths of all domains that have values, on the disk or only here so far.</summary>
    HashSet<string> List()
    {
        var paths = new HashSet<string>();
        if (Directory.Exists(basePath))
            foreach (var file in Directory.EnumerateFiles(basePath, "*", SearchOption.AllDirectories))
                if (file.EndsWith(SaveFileSuffix, StringComparison.Ordinal) || file.EndsWith(BackupFileSuffix, StringComparison.Ordinal))
                    paths.Add(Path.GetRelativePath(basePath, file)[..^1].Replace(Path.DirectorySeparatorChar, '/'));
        lock (dataLock)
            foreach (var (path, values) in cachedDomains)
                _ = values.Count > 0 ? paths.Add(path) : paths.Remove(path);
        return paths;
    }
}
