namespace Gridora.Core;

/// <summary>The general settings sheet of the configuration. Its reader registers itself as the implementation.</summary>
public interface IGeneralSettings
{
    string GetString([Names(NamesAttribute.Setting)] string key, string defaultValue = "");
}
