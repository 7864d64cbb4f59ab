/*
 * Shows cards that flip when clicked, and a button that opens the language popup. A click plays
 * the shared clip, whose events call back into the Card: ShowOtherSide swaps the picture, and
 * later Celebrate emits confetti if the card ended up open. Build creates the cards first and
 * their confetti afterwards, because the confetti is placed by the cards' positions.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Settings;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>
/// Cards flipped by an animation clip, whose events swap the picture halfway, play a sound and emit confetti. A popup opens over a
/// blurred copy of the page.
/// </summary>
sealed class ToolkitMotion : ToolkitPage
{
    /// <summary>
    /// The card turns from 0 to 90 degrees until 0.11 s, when it is seen edge-on and the picture
    /// can change unnoticed. It then continues from -90 back to 0, so the new picture is not
    /// mirrored. The event times must follow the rotation: moving the swap away from 0.11 would
    /// make it visible.
    /// </summary>
    static readonly Clip turn = Clip.Of("turn", 0.3f)
        .Rotate("", default, new Vector3(0, 90, 0), Ease.OutCubic, 0, 0.11f)
        .Rotate("", new Vector3(0, -90, 0), default, Ease.OutCubic, 0.11f)
        .Scale("", 1, 1.06f, Ease.Sine, 0, 0.15f).Scale("", 1.06f, 1, Ease.Sine, 0.15f)
        .Event(0.11f, nameof(Card.ShowOtherSide))
        .Event(0.3f, nameof(Card.Celebrate));

    public sealed class Card : Component
    {
        public Image picture = null!;
        public ClipPlayer player = null!;
        public UIButtonWrapper button = null!;
        public Particles paper = null!;
        public string icon = "";

        /// <summary>
        /// Toggled by each flip at the swap, so by the time of Celebrate it already describes the
        /// new side.
        /// </summary>
        bool isOpen;

        [Callable]
        public void ShowOtherSide()
        {
            isOpen = !isOpen;
            picture.Sprite = isOpen ? new SlotFace(icon) : new SlotBack();
            Audio.PlaySound("sfx_card_1", 1f);
        }

        /// <summary>
        /// The clip raises this event on each flip; closing a card ends here without sound or
        /// confetti.
        /// </summary>
        [Callable]
        public void Celebrate()
        {
            if (!isOpen)
                return;
            paper.Play();
            Audio.PlaySound("sfx_reward", 1f);
        }

        /// <summary>
        /// The clip is static and shared, while the player and the state belong to the card.
        /// </summary>
        protected override void OnCreated() => button.AddListener(() => player.Play(turn));
    }

    public List<Card> cards = [];
    public UIButtonWrapper popup = null!;

    protected override void OnCreated() => popup.AddListener(UIWrapper.OpenPopup<UILanguagePopup>);

    /// <summary>Flips one card automatically, so that the page shows motion right away.</summary>
    protected override void OnShowEnd() => cards[1].player.Play(turn);
}

sealed class ToolkitMotionLayout : ScreenLayout<ToolkitMotion>
{
    static readonly string[] icons = ["progression", "gift", "energy"];

    protected override void Build(Node root, ToolkitMotion page)
    {
        var area = root.ContentArea();
        area.Label("", Styles.Title.Centred(), 0, 60, 1016).WithText("Click on a card");
        for (var i = 0; i < icons.Length; i++)
        {
            var node = area.At(i * 348, 300, 320, 384, "Card");
            // The callback reads i, a single variable shared by all passes of the loop, so it has
            // to run within Add. Run after the loop, it would find i = 3 and index past the end of
            // icons.
            page.cards.Add(node.Add<ToolkitMotion.Card>(card =>
            {
                card.icon = icons[i];
                card.picture = node.Fill(name: "Picture").Show(new SlotBack());
                card.button = node.Clickable(shrinks: false);
                card.player = node.Add<ClipPlayer>();
            }));
        }

        // A loop of its own places the confetti nodes behind all cards in the child order of the
        // area.
        foreach (var card in page.cards)
            card.paper = Paper(area, card.Rect.Position.X);
        page.popup = area.Button(ButtonKind.Go, "options_language", 208, 1100, 600, 128, "globe");
    }

    static Particles Paper(Node area, float x)
    {
        // Subtracting half of the width of 40 centres the emitter on x.
        var node = area.At(x - 20, 420, 40, 40, "Paper");
        return node.Add<Particles>(paper =>
        {
            paper.Sprites = [new Plain(Palette.Yellow.Neutral), new Plain(Palette.Blue.Light), new Plain(Palette.Chalk)];
            paper.PictureSize = new Vector2(26, 12);
            paper.Bursts = [new(0, 60)];
            paper.Speed = (200, 900);
            paper.Life = (0.8f, 1.6f);
            paper.Rotation = (0, 360);
            paper.Spin = (-360, 360);
            // Paper stays opaque for the first 70% of its life and then fades out. With a life of
            // 1.6, fading starts at 1.12.
            paper.AlphaOverLife = new Curve(new(0, 1), new(0.7f, 1), new(1, 0));
        });
    }
}
