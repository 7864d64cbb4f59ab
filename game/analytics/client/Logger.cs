using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>The analytics client's own log. It is discarded unless a host installs a sink, and never contains event contents.</summary>
public static class Logger
{
    static Logger() => Statics.OnReset(() => logger = null);

    public static Action<string>? logger;

    public static void Log(string text) => logger?.Invoke(text);
}
