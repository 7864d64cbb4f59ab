using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shows a bundled sprite by its id.</summary>
public sealed class UIImageSetterSimple : ReloadableComponent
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
        IsReady = targetGraphics is not null;
    }

    public override void ReloadComponent() => UpdateSprite();

    protected override void OnEnabled() => UpdateSprite();
}
