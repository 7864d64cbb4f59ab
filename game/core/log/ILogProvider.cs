namespace Gridora.Core;

/// <summary>A destination for log messages.</summary>
public interface ILogProvider
{
    void Info(string message);

    void Warning(string message);

    void Error(string message);
}

/// <summary>The silent destination for the routine messages of configuration downloads.</summary>
public sealed class ConfigurationLogProvider : ILogProvider
{
    public void Info(string message) { }

    public void Warning(string message) { }

    public void Error(string message) { }
}
