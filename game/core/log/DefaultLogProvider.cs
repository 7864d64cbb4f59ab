using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Writes to the engine's log.</summary>
public sealed class DefaultLogProvider : ILogProvider
{
    public void Info(string message) => Log.Info(message);

    public void Warning(string message) => Log.Warning(message);

    public void Error(string message) => Log.Error(message);
}
