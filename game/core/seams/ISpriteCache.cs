using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The cache of downloaded pictures. Implemented by the sprite cache manager.</summary>
public interface ISpriteCache
{
    /// <summary>For a player who has no picture.</summary>
    Sprite? DefaultAvatar { get; }
}
