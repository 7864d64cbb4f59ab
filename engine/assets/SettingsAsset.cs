using System.Text;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// A feature's settings: an asset whose public fields and properties are serialized as JSON. Other assets are referenced by name.
/// </summary>
public abstract class SettingsAsset : Asset
{
    public string ToJson() => SettingsText.Write(this).ToJsonString();

    /// <summary>Deserializes a new instance; null if the JSON is invalid for this type.</summary>
    public static T? FromJson<T>(string json) where T : SettingsAsset, new()
    {
        try
        {
            var settings = new T();
            SettingsText.Fill(settings, SettingsText.Parse(Encoding.UTF8.GetBytes(json)), Assets.Find);
            return settings;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
