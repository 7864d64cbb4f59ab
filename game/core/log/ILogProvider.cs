namespace Gridora.Core;

/// <summary>A destination for log messages.</summary>
public interface ILogProvider
{
    void Info(string message);

    void Warning(string message);

    void Error(string message);
}
