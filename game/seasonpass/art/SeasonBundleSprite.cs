using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>The picture of a prize, and the colour of its amount.</summary>
public sealed class SeasonBundleSprite
{
    public string ID { get; init; } = "";

    /// <summary>If the bundle has none, the game's own sprite of the same id.</summary>
    public Sprite? Icon
    {
        get => field ??= DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(ID, out var sprite) ? sprite : null;
        init;
    }

    public SKColor Color { get; init; }
}
