using System.Text;
using System.Text.Json;

namespace Gridora.Engine;

/// <summary>
/// Settings of a feature: an asset whose public fields and properties are its values. It may refer to other assets,
/// which its text names.
/// </summary>
public abstract class SettingsAsset : Asset
{
    public string ToJson() => SettingsText.Write(this).ToJsonString();

    /// <summary>A fresh object with the values of the text, or null when the text does not fit.</summary>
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
