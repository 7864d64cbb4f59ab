/*
 * Demonstrates two-coloured rows, gradients, a shine material, a fitted backdrop, a filled
 * container and a confirmation after copying. Build creates the nodes and wires the components to
 * each other and to the page. OnCreated then colours the rows, attaches the listeners and fills
 * the card. The corner count travels from the mesh event through a field to the card's info text,
 * which OnUpdate rewrites.
 */
using System.Globalization;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Gallery;

/// <summary>Effects that change how a graphic looks, a general-purpose container, and a button that confirms a copy.</summary>
sealed class ToolkitLooks : ToolkitPage
{
    public List<UIBiColoredSprite> rows = [];
    public UIGenericContainer card = null!;
    public UIBackgroundFitter backdrop = null!;
    public UIVerticesProvider vertices = null!;
    public UIButtonWrapper copy = null!;
    public UICopyButtonFeedback copied = null!;

    /// <summary>Of the triangles that make up the horizontal gradient.</summary>
    int corners;

    protected override void OnCreated()
    {
        // The row index selects the colour: rows 0 and 2 look the same, rows 0 and 1 differ.
        for (var i = 0; i < rows.Count; i++)
            rows[i].SetColor(i);
        // Only stores the count. A quad of two triangles yields 2 * 3 = 6 corners, which OnUpdate
        // then displays.
        vertices.VerticesUpdated += (_, mesh) => corners = mesh.Count;
        copy.AddListener(copied.Show);
        FillCard();
    }

    protected override void OnShowStart() => backdrop.Fit();

    /// <summary>
    /// Written on each update, because the mesh event may come at any time after the card has been
    /// filled.
    /// </summary>
    protected override void OnUpdate() => card.SetInfo(corners.ToString(CultureInfo.InvariantCulture));

    void FillCard()
    {
        card.SetLocalId("footer_club");
        card.SetDescription("A container with a name, a text and pictures");
        card.SetBG(Palette.Slab.Top);
        card.SetImage(new Icon("team", SKColors.White));
        // This overload takes a colour and tints the picture set by the call before.
        card.SetImage(Palette.Yellow.Light);
        // The texts and pictures given here match the two labels and two icons that Card creates.
        // The colour calls use index 1, so they need both entries.
        card.ExtraTextsSetup(["First", "Second"]);
        card.SetExtraTextColor(1, Palette.Green.Light);
        card.ExtraImagesSetup([new Icon("gift", SKColors.White), new Icon("energy", SKColors.White)]);
        card.SetExtraImageColor(1, Palette.Blue.Light);
        // Hides the orange plate, the first entry of the extra objects, to show that they can be
        // switched individually.
        card.SetActiveExtraGameObject(0, false);
        card.Show();
    }
}

sealed class ToolkitLooksLayout : ScreenLayout<ToolkitLooks>
{
    protected override void Build(Node root, ToolkitLooks page)
    {
        var area = root.ContentArea();
        var backdrop = area.Plate(new Plain(Palette.Slab.Top), 0, 0, 1016, 280, "Backdrop");
        page.backdrop = backdrop.Add<UIBackgroundFitter>();
        Tint(backdrop.Plate(new Plain(SKColors.White), 40, 40, 440, 200, "Vertical"), Gradient.Type.Vertical);
        var horizontal = backdrop.Plate(new Plain(SKColors.White), 536, 40, 440, 200, "Horizontal");
        Tint(horizontal, Gradient.Type.Horizontal);
        // Sits on the same node as the horizontal gradient, so the count shown in the card belongs
        // to that graphic.
        page.vertices = horizontal.Add<UIVerticesProvider>();

        // The pitch equals the row height of 80, so the rows touch and the alternating colours
        // form stripes from y = 330 to 650.
        for (var i = 0; i < 4; i++)
            page.rows.Add(area.Plate(new Plain(SKColors.White), 0, 330 + i * 80, 1016, 80, $"Row {i + 1}").Add<UIBiColoredSprite>());

        var shining = area.Plate(Plate.GoldPass, 0, 700, 1016, 160, "Shining");
        shining.Get<Image>()!.Material = LightMaterial.Make(1.2f);
        shining.Add<ShaderPeriodRandomizer>(light => (light.RandomPeriodMin, light.RandomPeriodMax) = (2, 4));

        page.card = Card(area.Plate(new Plain(SKColors.White), 0, 910, 1016, 260, "Card"));
        page.copy = area.Button(ButtonKind.Go, "menu_view", 0, 1220, 480, 128, name: "Copy");
        var copied = area.At(536, 1220, 480, 128, "Copied");
        copied.Label("", Styles.Heading.Centred(), 0, 34, 480).WithText("Copied");
        // The feedback plays its animation through a clip player on its own node, so the label
        // inside is animated along with it.
        page.copied = copied.Add<UICopyButtonFeedback>(feedback => feedback.anim = copied.Add<ClipPlayer>());
    }

    /// <summary>
    /// The node needs a graphic for the gradient to colour; the callers pass plain white plates, so
    /// the gradient's colours are not mixed with another one.
    /// </summary>
    static void Tint(Node node, Gradient.Type type) => node.Add<Gradient>(gradient =>
        (gradient.GradientType, gradient.StartColor, gradient.EndColor) = (type, Palette.Yellow.Light, Palette.Blue.Neutral));

    /// <summary>
    /// Connects the container's slots to the child nodes created here. The background is the image
    /// the plate already has, so the node passed in must carry one.
    /// </summary>
    static UIGenericContainer Card(Node node) => node.Add<UIGenericContainer>(card =>
    {
        card.bg = node.Get<Image>();
        card.image = node.Icon("team", SKColors.White, 30, 50, 160);
        card.name = node.Label("", Styles.Heading, 230, 30, 500);
        card.description = node.Label("", Styles.Label, 230, 100, 760);
        card.additionalInfo = node.Label("", Styles.Label, 760, 40, 100);
        card.canvasGroup = node.Add<Group>();
        // Each pass adds one text and one picture, so equal indices belong together: texts at x =
        // 230 and 430, pictures at x = 700 and 810.
        for (var i = 0; i < 2; i++)
        {
            card.extraTexts.Add(node.Label("", Styles.Label, 230 + i * 200, 180, 190));
            card.extraImages.Add(node.Icon("team", SKColors.White, 700 + i * 110, 160, 80));
        }

        card.extraGameObjects.Add(node.Plate(new Plain(Palette.Orange.Light), 940, 170, 60, 60, "Extra"));
    });
}
