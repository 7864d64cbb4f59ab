namespace Gridora.Core;

/// <summary>Formats the log messages of one area of the game.</summary>
public interface ILogChannel
{
    LogPriority DefaultPriority { get; set; }

    LogPriority CurrentPriority { get; set; }

    string BuildLogMessage(object message);
}
