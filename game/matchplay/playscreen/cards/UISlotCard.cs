/*
 * Drives one card between its back, its product front and the enlarged combo front. UISlotItems
 * queues Discover, which announces the card and calls ShowFace; that resets the card, fills the
 * front through Setup and plays the flip. When a triple merges, SetupForCombo changes the front
 * once more, using the product that Setup stored. HideImmediately is the common way back to a
 * clean, face-down card and undoes what the tease and the combo left behind.
 */
using System.Collections;
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>One card of the slot machine.</summary>
public sealed class UISlotCard : Component
{
    public enum Event
    {
        /// <summary>Carries the card's index.</summary>
        OnSlotCardDiscovered,

        /// <summary>Carries the <see cref="SlotsProductInfo"/>.</summary>
        OnComboStarted,
    }

    public const string BackSprite = "sp_Card";
    public const string EmptySprite = "sp_CardEmpty";

    /// <summary>The pile of a triple needs more room than a single pin.</summary>
    const float ComboSize = 290;

    /// <summary>On the node that flips.</summary>
    public ClipPlayer anim = null!;

    public Node front = null!;
    public Node back = null!;
    public Node glow = null!;
    public Image bg = null!;
    public Image icon = null!;
    public LocalizedRichText productName = null!;
    public UIGrayScale uiGrayScaleHandler = null!;

    string product = "";
    Node? efc;
    /// <summary>
    /// The icon's size from the layout. The combo enlarges the icon to 290, and the next Setup uses
    /// this value to bring it back.
    /// </summary>
    Vector2 iconSize;

    public bool IsFaceUp => front.ActiveSelf;

    /// <summary>An empty id shows a back on both sides.</summary>
    public void Setup(string productId)
    {
        product = productId;
        SetIcon(DatabaseRequester.SlotSpriteRequest.TryRequestSpriteByProductId(productId, false, out var sprite) ? sprite : null, iconSize);
        icon.Rect.Rotation = productId == ProductIds.Progression ? YardsDirection.Turn : Vector3.Zero;

        DatabaseRequester.SlotSpriteRequest.TryRequestSprite(productId.Length == 0 ? BackSprite : EmptySprite, out var ground);
        // If the ground is a SlotFace and the product's picture an EnamelPin, the background
        // becomes a copy of the face that carries the pin's icon. In every other case, a missing
        // sprite included, the ground is used as it is.
        bg.Sprite = (ground?.Picture, sprite?.Picture) is (SlotFace face, EnamelPin pin) ? face with { Icon = pin.Icon } : ground;
        ShowName(productId.ConvertToProduct());
    }

    public IEnumerator Discover(string productId, int index)
    {
        // Runs when the queue reaches this card, not when Discover is called, so listeners hear of
        // the cards in the order in which they turn.
        VXEventDispatcher.Get().Invoke(Event.OnSlotCardDiscovered, index);
        ShowFace(productId);
        yield return Wait.Seconds(Databases.GetSetting<SlotsSettings>().CardsDiscoverSeconds);
    }

    /// <summary>Flips the card over to show a product.</summary>
    public void ShowFace(string productId)
    {
        // Stops a running tease and clears its glow, the old combo effect and any tilt, so that
        // the flip starts from a resting back.
        HideImmediately();
        Setup(productId);
        anim.Play(SlotClips.Show);
    }

    public IEnumerator Hide(bool waitDuration)
    {
        // The clip begins with the front in view, so a card that is already face down must not
        // play it.
        if (IsFaceUp)
            anim.Play(SlotClips.Hide);
        if (waitDuration)
            yield return Wait.Seconds(SlotClips.Show.Length);
    }

    /// <summary>Shakes the face-down card while it may complete a triple.</summary>
    public void Tease() => anim.Play(Device.ReducedMotion ? SlotClips.TeaseCalmly : SlotClips.Tease);

    public void HideImmediately()
    {
        anim.Stop();
        // The pool may have handed the instance to another card since.
        if (efc.Alive() && efc.Parent == anim.Node)
            efc.SetActive(false);
        efc = null;
        front.SetActive(false);
        back.SetActive(true);
        glow.Get<Group>()!.Alpha = 0;
        ResetScale();
    }

    /// <summary>
    /// Resets only the face. The card's place and tilt within the row belong to the row's clips and
    /// are left alone.
    /// </summary>
    public void ResetScale() => (anim.Rect.Position, anim.Rect.Rotation, anim.Rect.Scale) = (Vector2.Zero, Vector3.Zero, Vector3.One);

    /// <summary>Turns the card into the combo card of its product.</summary>
    public void SetupForCombo()
    {
        // Relies on an earlier Setup, which stored the product.
        var info = Databases.GetSetting<SlotsSettings>().GetSlotProductInfo(product);
        if (DatabaseRequester.SlotSpriteRequest.TryRequestSprite(info.SpriteName, out var sprite))
            SetIcon(sprite.Picture is GoodsPicture pile ? pile with { HasGround = false } : sprite, new Vector2(ComboSize));
        productName.Node.SetActive(false);
        if (!Device.ReducedMotion)
            efc = SlotComboEffects.Spawn(info.EffectName, anim.Node);
        // The burst is turned like the icon, so yards pins point the same way. There is no effect
        // under reduced motion or for an unknown effect name.
        efc?.Rect.Rotation = icon.Rect.Rotation;
        VXEventDispatcher.Get().Invoke(Event.OnComboStarted, info);
    }

    public void SetGrayScale(bool enabled) => uiGrayScaleHandler.SetGrayScale(enabled);

    /// <summary>
    /// Has to run before the first Setup, which would otherwise give the icon a size of zero.
    /// </summary>
    protected override void OnCreated() => iconSize = icon.Rect.SizeDelta;

    void SetIcon(Sprite? sprite, Vector2 size)
    {
        icon.Node.SetActive(sprite is not null);
        icon.Sprite = sprite;
        icon.Rect.SizeDelta = size;
    }

    void ShowName(Product shown)
    {
        var id = shown switch
        {
            Product.Progression => "product_progression",
            Product.Experience => "product_xp",
            Product.Energy => "product_energy",
            Product.HardCurrency => "product_hard_currency",
            Product.Defence => "product_defence",
            Product.Attack => "product_attack",
            Product.Gift => "product_gift",
            _ => null,
        };
        // A product without a text, such as that of an empty card, hides the label.
        productName.Node.SetActive(id is not null);
        productName.SetLocalizationId(id);
    }
}
