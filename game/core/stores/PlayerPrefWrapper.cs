using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Small settings and flags that outlive a run. They live in memory; <see cref="SaveSharedData"/> writes them in the
/// background. Until the file has been read, reads give their defaults, and changes wait for it.
/// </summary>
public static class PlayerPrefWrapper
{
    static readonly TimeSpan longestWrite = TimeSpan.FromSeconds(5);

    /// <summary>Changes from before the file was read; null deletes.</summary>
    static readonly Dictionary<string, object?> sharedValuesWaitingToUpdate = [];

    static Dictionary<string, object?>? ramLoadedSharedValues;
    static ConcurrentQueue<Action> taskQueue = new();
    static Task work = Task.CompletedTask;
    static bool initialized;
    static bool isSavingSharedData;
    static bool saveAgainSharedData;
    static bool changesSharedHaveBeenMade;

    static PlayerPrefWrapper() => Statics.OnReset(() =>
    {
        sharedValuesWaitingToUpdate.Clear();
        ramLoadedSharedValues = null;
        taskQueue = new ConcurrentQueue<Action>();
        work = Task.CompletedTask;
        initialized = isSavingSharedData = saveAgainSharedData = changesSharedHaveBeenMade = false;
        OnSharedDataLoadedPrioritized = OnSharedDataLoaded = OnSharedDataSaved = null;
    });

    public static Action? OnSharedDataLoadedPrioritized { get; set; }

    public static Action? OnSharedDataLoaded { get; set; }

    /// <summary>A write has ended, well or badly.</summary>
    public static Action? OnSharedDataSaved { get; set; }

    /// <summary>Whether the stored values are there.</summary>
    public static bool IsInitialized => ramLoadedSharedValues is not null;

    static DoubleFile Place
    {
        get
        {
            var file = Path.Combine(Files.Data, "com.corvane.player-data", "shared_prefs", "pp_shared_prefs.json");
            return new DoubleFile(file, file + ".copy");
        }
    }

    /// <summary>Begins to read the file.</summary>
    public static void Initialize()
    {
        if (initialized)
            return;
        initialized = true;
        Begin(Place, static place => place.Read(bytes => Json.DeserializeMap(Encoding.UTF8.GetString(bytes), JsonNumbers.Stored)), FinishLoading);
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

    /// <summary>False when the deletion must wait for the file to be read.</summary>
    public static bool DeleteSharedKeyIfPresent(string key)
    {
        Save(key, null);
        return IsInitialized;
    }

    /// <summary>False, and nothing happens, while the file is not read yet.</summary>
    public static bool DeleteAllSharedData()
    {
        if (ramLoadedSharedValues is null)
            return false;
        changesSharedHaveBeenMade |= ramLoadedSharedValues.Count > 0;
        ramLoadedSharedValues.Clear();
        return true;
    }

    /// <summary>Writes what has changed. What changes during a write reaches the file with the next call.</summary>
    public static void SaveSharedData()
    {
        if (!changesSharedHaveBeenMade)
            return;
        if (ramLoadedSharedValues is null || isSavingSharedData)
        {
            saveAgainSharedData = true;
            return;
        }

        isSavingSharedData = true;
        changesSharedHaveBeenMade = false;
        var values = new Dictionary<string, object?>(ramLoadedSharedValues);
        Begin(Place, place => (values.Count == 0 && !place.Exists) || place.Write(Encoding.UTF8.GetBytes(Json.Serialize(values))), FinishSaving);
    }

    /// <summary>Finishes what has ended in the background. Called every frame.</summary>
    public static void OnUpdate()
    {
        while (taskQueue.TryDequeue(out var task))
            task();
    }

    /// <summary>Writes all changes, and returns when they are on the disk or the disk takes too long.</summary>
    public static void Shutdown()
    {
        SaveSharedData();
        while (!work.IsCompleted || !taskQueue.IsEmpty)
        {
            if (!work.Wait(longestWrite))
                return;
            OnUpdate();
        }
    }

    // Values of single players: nothing says which player they belong to, so they are not kept.

    public static int GetInt(string key, int defaultValue = -1) => defaultValue;

    public static void SaveInt(string key, int value) { }

    public static void SaveUserData() { }

    /// <summary>Works on the file in the background and brings the result to the main thread.</summary>
    static void Begin<T>(DoubleFile place, Func<DoubleFile, T> run, Action<T> finish)
    {
        var queue = taskQueue;
        work = Task.Run(() =>
        {
            var result = run(place);
            queue.Enqueue(() => finish(result));
        });
    }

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
        isSavingSharedData = false;
        changesSharedHaveBeenMade |= !written;
        SaveAgain();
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
        try
        {
            return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            Log.Error($"Error, return default value: {key} holds a {value.GetType().Name} that is no {typeof(T).Name}");
            return defaultValue;
        }
    }
}
