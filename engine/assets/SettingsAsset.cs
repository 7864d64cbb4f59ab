using System.Text;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// A feature's settings: an asset whose public fields and properties are serialized as JSON. Other assets are referenced by name.
/// </summary>
public abstract class SettingsAsset : Asset
{
    public string ToJson() => SettingsText.Write(this).ToJsonString();

    /// <summary>
    /// Finds an asset by name for the settings that are being read, in their bundle or another one. For members with a format of their own.
    /// </summary>
    public static T? FindReferred<T>(string name) where T : Asset => SettingsText.FindReferred(typeof(T), name) as T;

    /// <summary>Deserializes a new instance, without references to other assets; null if the JSON is invalid for this type.</summary>
    public static T? FromJson<T>(string json) where T : SettingsAsset, new() => (T?)FromJson(typeof(T), json);

    /// <summary>Like <see cref="FromJson{T}"/>, for a settings class that is known only at run time.</summary>
    public static SettingsAsset? FromJson(Type type, string json)
    {
        try
        {
            var settings = (SettingsAsset)Activator.CreateInstance(type)!;
            SettingsText.Fill(settings, SettingsText.Parse(Encoding.UTF8.GetBytes(json)), (_, _) => null);
            return settings;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
