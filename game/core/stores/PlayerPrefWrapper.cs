using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Small settings and flags that persist between runs. They are kept in memory, and <see cref="SaveSharedData"/> writes them in
/// the background. Until the file has been loaded, reads return their defaults and changes are queued.
/// </summary>
public static class PlayerPrefWrapper
{
    static readonly TimeSpan writeTimeout = TimeSpan.FromSeconds(5);

    /// <summary>Changes made before the file was loaded; null means a deletion.</summary>
    static readonly Dictionary<string, object?> sharedValuesWaitingToUpdate = [];

    static Dictionary<string, object?>? ramLoadedSharedValues;
    static ConcurrentQueue<Action> taskQueue = new();

    /// <summary>The values of the next write, until that write has begun.</summary>
    static StrongBox<Dictionary<string, object?>?> nextWrite = new();

    static Task work = Task.CompletedTask;
    static bool initialized;
    static bool saveAgainSharedData;
    static bool changesSharedHaveBeenMade;

    static PlayerPrefWrapper() => Statics.OnReset(() =>
    {
        sharedValuesWaitingToUpdate.Clear();
        ramLoadedSharedValues = null;
        taskQueue = new ConcurrentQueue<Action>();
        nextWrite = new();
        work = Task.CompletedTask;
        initialized = saveAgainSharedData = changesSharedHaveBeenMade = false;
        OnSharedDataLoadedPrioritized = OnSharedDataLoaded = OnSharedDataSaved = null;
    });

    public static event Action? OnSharedDataLoadedPrioritized;

    public static event Action? OnSharedDataLoaded;

    /// <summary>Raised when a write has ended, successfully or not.</summary>
    public static Action? OnSharedDataSaved { get; set; }

    /// <summary>Whether the stored values have been loaded.</summary>
    public static bool IsInitialized => ramLoadedSharedValues is not null;

    static DoubleFile Storage
    {
        get
        {
            var file = Path.Combine(Files.Data, "com.corvane.player-data", "shared_prefs", "pp_shared_prefs.json");
            return new DoubleFile(file, file + ".copy");
        }
    }

    /// <summary>Starts loading the file.</summary>
    public static void Initialize()
    {
        if (initialized)
            return;
        initialized = true;
        RunInBackground(
            Storage,
            static storage => storage.Read(bytes => Json.DeserializeMap(Encoding.UTF8.GetString(bytes), JsonNumbers.Stored)),
            FinishLoading);
    }

    public static void SaveSharedInt(string key, int value) => Save(key, value);

    public static void SaveSharedLong(string key, long value) => Save(key, value);

    public static void SaveSharedFloat(string key, float value) => Save(key, value);

    /// <summary>Saving null deletes the key.</summary>
    public static void SaveSharedString(string key, string? value) => Save(key, value);

    public static int GetSharedInt(string key, int defaultValue = -1) => GetShared(key, defaultValue);

    public static long GetSharedLong(string key, long defaultValue = -1) => GetShared(key, defaultValue);

    public static float GetSharedFloat(string key, float defaultValue = -1) => GetShared(key, defaultValue);

    public static string GetSharedString(string key, string defaultValue = "") => GetShared(key, defaultValue);

    /// <summary>Returns false if the deletion is queued until the file has been loaded.</summary>
    public static bool DeleteSharedKeyIfPresent(string key)
    {
        Save(key, null);
        return IsInitialized;
    }

    /// <summary>Does nothing and returns false until the file has been loaded.</summary>
    public static bool DeleteAllSharedData()
    {
        if (ramLoadedSharedValues is null)
            return false;
        changesSharedHaveBeenMade |= ramLoadedSharedValues.Count > 0;
        ramLoadedSharedValues.Clear();
        return true;
    }

    public static void DeleteAllData()
    {
        DeleteAllUserData();
        DeleteAllSharedData();
    }

    /// <summary>
    /// Writes the changes. Calls made during a write share one further write, which needs no frame: none runs while minimised.
    /// </summary>
    public static void SaveSharedData()
    {
        if (!changesSharedHaveBeenMade)
            return;
        if (ramLoadedSharedValues is null)
        {
            saveAgainSharedData = true;
            return;
        }

        changesSharedHaveBeenMade = false;
        var next = nextWrite;
        if (Interlocked.Exchange(ref next.Value, new(ramLoadedSharedValues)) is null)
            RunInBackground(Storage, storage => Write(storage, Interlocked.Exchange(ref next.Value, null)!), FinishSaving);
        // Components may still save after Shutdown.
        if (App.IsQuitting)
            work.Wait(writeTimeout);
    }

    /// <summary>Runs the completion callbacks of background work. Called every frame.</summary>
    public static void OnUpdate()
    {
        while (taskQueue.TryDequeue(out var task))
            task();
    }

    /// <summary>Writes all changes, and blocks until they are on disk or the write times out.</summary>
    public static void Shutdown()
    {
        SaveSharedData();
        while (!work.IsCompleted || !taskQueue.IsEmpty)
        {
            if (!work.Wait(writeTimeout))
                return;
            OnUpdate();
        }
    }

    // Per-player values are not stored, because nothing identifies the player that they belong to.

    public static int GetInt(string key, int defaultValue = -1) => defaultValue;

    public static void SaveInt(string key, int value) { }

    public static string GetString(string key, string defaultValue = "") => defaultValue;

    public static void SaveString(string key, string? value) { }

    public static void SaveUserData() { }

    public static void DeleteUserKeyIfPresent(string key) { }

    public static void DeleteAllUserData() { }

    public static void ChangeUser(string userId) { }

    /// <summary>Runs a file operation on a background thread, after the previous one, and passes the result to the main thread.</summary>
    static void RunInBackground<T>(DoubleFile storage, Func<DoubleFile, T> run, Action<T> finish)
    {
        var queue = taskQueue;
        work = BackgroundWork.RunAfter(work, () =>
        {
            var result = run(storage);
            queue.Enqueue(() => finish(result));
        });
    }

    static bool Write(DoubleFile storage, Dictionary<string, object?> values) =>
        (values.Count == 0 && !storage.Exists) || storage.Write(Encoding.UTF8.GetBytes(Json.Serialize(values)));

    static void FinishLoading(Dictionary<string, object?>? stored)
    {
        ramLoadedSharedValues = stored ?? [];
        foreach (var (key, value) in sharedValuesWaitingToUpdate)
            Save(key, value);
        sharedValuesWaitingToUpdate.Clear();
        SaveAgain();
        OnSharedDataLoadedPrioritized?.Invoke();
        OnSharedDataLoaded?.Invoke();
    }

    static void FinishSaving(bool written)
    {
        changesSharedHaveBeenMade |= !written;
        OnSharedDataSaved?.Invoke();
    }

    static void SaveAgain()
    {
        if (!saveAgainSharedData)
            return;
        saveAgainSharedData = false;
        SaveSharedData();
    }

    static void Save(string key, object? value)
    {
        if (!initialized)
            return;
        if (ramLoadedSharedValues is null)
            sharedValuesWaitingToUpdate[key] = value;
        else if (value is not null)
            ramLoadedSharedValues[key] = value;
        else if (!ramLoadedSharedValues.Remove(key))
            return;
        changesSharedHaveBeenMade = true;
    }

    static T GetShared<T>(string key, T defaultValue)
    {
        if (ramLoadedSharedValues?.GetValueOrDefault(key) is not { } value)
            return defaultValue;
        if (Conversion.TryConvert(value, out T? converted))
            return converted;
        Log.Error($"Error, return default value: {key} holds a {value.GetType().Name} that cannot be converted to {typeof(T).Name}");
        return defaultValue;
    }
}
