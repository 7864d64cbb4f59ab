using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shows a bundled sprite by its id.</summary>
public sealed class UIImageSetterSimple : Component
{
    public Image? targetGraphics;
    public string spriteName = "";

    /// <summary>Takes effect on the next call to <see cref="UpdateSprite"/>.</summary>
    public void SetSpriteName(string name) => spriteName = name;

    public void UpdateSprite()
    {
        targetGraphics ??= Get<Image>();
        DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(spriteName, out var sprite);
        targetGraphics?.Sprite = sprite;
    }

    protected override void OnEnabled() => UpdateSprite();
}
