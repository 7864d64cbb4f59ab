using Gridora.Engine;
using MessagePack;

namespace Gridora.Core;

/// <summary>
/// Stores values in encrypted files, one per domain and scope. Changes are written one second after the first of them, and at
/// once when the window loses focus or is minimised or the game quits. Thread-safe.
/// </summary>
public sealed class LocalPersistenceService : AbstractPersistenceService
{
    const string InternalDomain = "vxpersistence";
    const string VersionKey = "v";
    const string SaveFileSuffix = "s";
    const string BackupFileSuffix = "b";

    static readonly MessagePackSerializerOptions options = new MessagePackSerializerOptions(new StoredValueResolver()).WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>Guards the collections. No file is written while it is held.</summary>
    readonly Lock dataLock = new();

    /// <summary>Held while files are written, so that older data never overwrites newer data.</summary>
    readonly Lock diskLock = new();

    readonly Dictionary<string, Dictionary<string, byte[]>> cachedDomains = [];
    readonly HashSet<string> pendingChanges = [];
    readonly HashSet<string> failedChanges = [];
    readonly string basePath = Path.Combine(Files.Data, "zt1");

    /// <summary>The delay from the first change until all pending changes are written.</summary>
    public TimeSpan SyncPeriod { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>The delay before a failed write is retried.</summary>
    public TimeSpan RetryPeriod { get; set; } = TimeSpan.FromMinutes(1);

    public override int DataVersion
    {
        get => Get(VersionKey, InternalDomain, PersistenceScope.Device, null, -1);
        set => Set(VersionKey, value, InternalDomain, PersistenceScope.Device, null);
    }

    public override T? Get<T>(string key, string? domain, PersistenceScope scope, string? userId, T? defaultValue) where T : default
    {
        byte[]? bytes;
        lock (dataLock)
            bytes = Open(domain, scope, userId, out _)?.GetValueOrDefault(key);
        if (bytes is not { Length: > 0 })
            return defaultValue;
        try
        {
            if (!typeof(T).IsSubclassOf(typeof(SettingsAsset)))
                return MessagePackSerializer.Deserialize<T>(bytes, options);
            return SettingsAsset.FromJson(typeof(T), MessagePackSerializer.Deserialize<string>(bytes, options) ?? "") is T asset ? asset : defaultValue;
        }
        catch (MessagePackSerializationException)
        {
            return defaultValue;
        }
    }

    public override void Set<T>(string key, T? value, string? domain, PersistenceScope scope, string? userId) where T : default
    {
        if (value is null)
        {
            Delete(key, domain, scope, userId);
            return;
        }

        var bytes = value is SettingsAsset asset
            ? MessagePackSerializer.Serialize(asset.ToJson(), options)
            : MessagePackSerializer.Serialize(value, options);
        lock (dataLock)
        {
            if (Open(domain, scope, userId, out var path) is not { } values)
                return;
            values[key] = bytes;
            UpdatePendingChanges(path);
        }

        SyncIfQuitting();
    }

    public override void Delete(string key, string? domain, PersistenceScope scope, string? userId)
    {
        lock (dataLock)
            if (Open(domain, scope, userId, out var path) is { } values && values.Remove(key))
                UpdatePendingChanges(path);
        SyncIfQuitting();
    }

    public override void DeleteDomain(string? domain, PersistenceScope scope, string? userId)
    {
        lock (dataLock)
            if (GetDomainPath(domain, scope, userId) is { } path)
            {
                cachedDomains[path] = [];
                UpdatePendingChanges(path);
            }

        SyncIfQuitting();
    }

    public override IReadOnlyCollection<string> GetDomains(PersistenceScope scope, string? userId)
    {
        var scopeName = GetScopeName(scope, userId);
        return [.. List().Where(path => Path.GetFileName(path) == scopeName).Select(path => path[..^(scopeName.Length + 1)])];
    }

    public override IReadOnlyCollection<string> GetDomainKeys(string? domain, PersistenceScope scope, string? userId)
    {
        lock (dataLock)
            return Open(domain, scope, userId, out _) is { } values ? [.. values.Keys] : [];
    }

    public override IReadOnlyCollection<string> GetPersistedUserIds() => UserIdsOf(List().Select(path => Path.GetFileName(path)));

    public override void OnSetAsImplementation(object? previousImplementation)
    {
        if (ApplicationEvents.Instance is not { } events)
            return;
        events.Focused += SyncOnChange;
        events.Paused += SyncOnChange;
        events.Quitting += SyncPendingChanges;
    }

    public override void OnRemovedAsImplementation()
    {
        if (ApplicationEvents.Instance is { } events)
        {
            events.Focused -= SyncOnChange;
            events.Paused -= SyncOnChange;
            events.Quitting -= SyncPendingChanges;
        }

        SyncPendingChanges();
    }

    /// <summary>Writes all pending changes, including those that failed before.</summary>
    public void SyncPendingChanges()
    {
        lock (dataLock)
        {
            pendingChanges.UnionWith(failedChanges);
            failedChanges.Clear();
        }

        WritePendingChanges();
    }

    /// <summary>
    /// Returns the relative path of a domain's files, without the one-letter suffix. Names come from downloads and from the
    /// server, so a name that would escape the base folder is rejected with null.
    /// </summary>
    static string? GetDomainPath(string? domain, PersistenceScope scope, string? userId)
    {
        var path = $"{GetSanitizedDomain(domain)}/{GetScopeName(scope, userId)}";
        if (SafePath.IsSafe(path))
            return path;
        Log.Warning($"Rejected the unsafe storage path {path}");
        return null;
    }

    DoubleFile FilesOf(string path)
    {
        var file = Path.Combine(basePath, path);
        return new DoubleFile(file + BackupFileSuffix, file + SaveFileSuffix);
    }

    /// <summary>Returns a domain's values, loading them on first access; null for a rejected name.</summary>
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
            BackgroundWork.RunLater(SyncPeriod, WritePendingChanges);
    }

    /// <summary>Components still save after the quit event, and the process ends before a delayed write.</summary>
    void SyncIfQuitting()
    {
        if (App.IsQuitting)
            WritePendingChanges();
    }

    void SyncOnChange(bool on) => SyncPendingChanges();

    void WritePendingChanges()
    {
        lock (diskLock)
            while (TakeNext(out var path, out var values))
                if (!(values is null ? FilesOf(path).Delete() : FilesOf(path).Write(DomainFile.Write(values, path))))
                    TryAgainLater(path);
    }

    /// <summary>Dequeues a changed domain and serializes its current values; they are null if the domain is now empty.</summary>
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
        BackgroundWork.RunLater(RetryPeriod, SyncPendingChanges);
    }

    /// <summary>The paths of all non-empty domains, on disk or still only in memory.</summary>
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
