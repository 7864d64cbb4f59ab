using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shows the shipped picture of an id.</summary>
public sealed class UIImageSetterSimple : Component
{
    public Image? targetGraphics;
    public string spriteName = "";

    /// <summary>The picture changes at the next update.</summary>
    public void SetSpriteName(string name) => spriteName = name;

    public void UpdateSprite()
    {
        targetGraphics ??= Get<Image>();
        DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(spriteName, out var sprite);
        targetGraphics?.Sprite = sprite;
    }

    protected override void OnEnabled() => UpdateSprite();
}
