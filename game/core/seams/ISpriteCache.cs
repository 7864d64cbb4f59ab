using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The pictures that were downloaded. The sprite cache's manager is one.</summary>
public interface ISpriteCache
{
    /// <summary>For a player who has no picture.</summary>
    Sprite? DefaultAvatar { get; }
}
