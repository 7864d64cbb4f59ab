namespace Gridora.Core;

/// <summary>The general sheet of the configuration. Its reader installs itself as the service.</summary>
public interface IGeneralSettings
{
    string GetString([Names(NamesAttribute.Setting)] string key, string otherwise = "");
}
