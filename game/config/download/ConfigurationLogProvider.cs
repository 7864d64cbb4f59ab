using Gridora.Core;

namespace Gridora.Config;

/// <summary>Discards the routine messages of configuration downloads.</summary>
public sealed class ConfigurationLogProvider : ILogProvider
{
    public void Info(string message) { }

    public void Warning(string message) { }

    public void Error(string message) { }
}
