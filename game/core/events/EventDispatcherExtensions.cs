using System.Diagnostics.CodeAnalysis;

namespace Gridora.Core;

public static class EventDispatcherExtensions
{
    /// <summary>A delegate without targets is always null.</summary>
    public static bool HasListeners([NotNullWhen(true)] this Delegate? callbacks) => callbacks is not null;
}
