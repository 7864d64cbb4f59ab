using System.Text.Json;
using Gridora.Core;

namespace Gridora.Rules;

/// <summary>An optional record, stored as JSON in the shared preferences. All accounts on the device share it.</summary>
public abstract class SharedRecordPersistence<T>(string key) where T : class
{
    public T? Data { get; protected set; }

    /// <summary>A damaged record counts as missing.</summary>
    public void RetrieveData()
    {
        try
        {
            Data = PlayerPrefWrapper.GetSharedString(key) is { Length: > 0 } text ? JsonSerializer.Deserialize<T>(text) : null;
        }
        catch (JsonException)
        {
            Data = null;
        }
    }

    public void SaveData()
    {
        if (Data is null)
            return;
        PlayerPrefWrapper.SaveSharedString(key, JsonSerializer.Serialize(Data));
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>The deletion is written with the next commit of the preferences.</summary>
    public void ClearData()
    {
        Data = null;
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(key);
    }
}
