using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>
/// The frame of every reward popup: a panel with one green button, a title stamped over its top edge, an optional emblem above
/// that, and light and confetti behind it all. Content is positioned from the panel's top left corner.
/// </summary>
public sealed class RewardFrame : Component
{
    public const float Margin = 28;
    public const float InnerWidth = PopupFrame.Width - 2 * Margin;

    /// <summary>The height at the panel's bottom that the button takes.</summary>
    public const float Foot = 196;

    const float RaysDegreesPerSecond = 12;
    const float FireworkOpens = 0.5f, FireworkFades = 0.4f, FireworkPeriod = 1.4f;

    static readonly Clip stamp = Clip.Of("title is stamped", 0.18f).Scale("", 1.8f, 1).Fade("", 0, 1);
    static readonly Clip grow = Clip.Of("emblem grows", 0.44f).Scale("", 0.6f, 1, Ease.OutBack, 0.18f).Fade("", 0, 1, null, 0.18f, 0.28f);

    public Node panel = null!;
    public Node emblem = null!;
    public Image title = null!;
    public Node celebration = null!;
    public Image glow = null!;
    public Image rays = null!;
    public Image paper = null!;
    public List<Image> fireworks = [];
    public UIButtonWrapper button = null!;
    public UIButtonWrapper close = null!;
    public UIExtendedButton outside = null!;

    /// <summary>Shown in the middle of the panel until the reward is known.</summary>
    public UILoadingPanel loadingPanel = null!;

    /// <summary>Shown on the button, where it covers none of the reward, until the server has paid.</summary>
    public UILoadingPanel payingPanel = null!;

    Occasion? occasion;
    float seconds;

    public string TitleId { get; private set; } = "";

    /// <summary>Builds the frame and connects the popup's close button and backdrop.</summary>
    public static RewardFrame Build(Node root, UIPopup popup, float height, float emblemSize = 0, [Names(NamesAttribute.Text)] string buttonTextId = "collect_label")
    {
        var frame = root.Add<RewardFrame>();
        frame.celebration = root.Middle(0, 0, name: "Celebration");
        frame.glow = frame.celebration.Middle(1600, 1600, name: "Glow").Show(null);
        frame.rays = frame.celebration.Middle(2200, 2200, name: "Rays").Show(null);
        frame.paper = frame.celebration.Middle(1400, 1100, 0, -100, "Paper").Show(null);
        foreach (var x in (float[])[-370, 350])
            frame.fireworks.Add(frame.celebration.Middle(300, 300, x, -190, "Firework").Show(null));
        frame.celebration.SetActive(false);

        var bare = PopupFrame.Bare(root, height);
        var panel = frame.panel = popup.Frame(bare);
        panel.Add<RightToLeftMirror>();
        frame.outside = bare.Outside;
        frame.emblem = panel.At((PopupFrame.Width - emblemSize) / 2, -emblemSize - 74, emblemSize, emblemSize, "Emblem").Entering(grow);
        frame.title = panel.At(78, -98, PopupFrame.Width - 156, 124, "Title").Entering(stamp).Show(new StampedTitle("", StampColours.Nothing));
        frame.close = panel.Across(0, 140, "Head").IconButton(ButtonKind.Close, "close", PopupFrame.Width - 22 - 96, 26, corner: 32, name: "Close");
        popup.closeButton = frame.close.buttonComponent;
        frame.button = panel.AcrossBottom(40, 128, "Foot").Button(ButtonKind.Ok, buttonTextId, Margin, 0, InnerWidth, 128);
        // Both spinners leave the buttons free, so that a reply that never comes does not trap the player.
        frame.payingPanel = frame.button.Node.At(InnerWidth - 114, 14, 100, 100, "Paying").Loading(90);
        frame.payingPanel.panel!.Show(new Plate(Palette.Night, 50));
        frame.loadingPanel = panel.Fill(0, 130, 0, Foot, "Waiting").Loading();
        frame.Resize(height);
        return frame;
    }

    /// <summary>Sets the panel's height, and centres the panel together with what stands above it.</summary>
    public void Resize(float height)
    {
        var emblemSize = emblem.Rect.SizeDelta.Y;
        var below = (emblemSize + 100) * 0.42f;
        panel.Rect.SizeDelta = new Vector2(PopupFrame.Width, height);
        panel.Rect.Position = new Vector2(0, -below);
        celebration.Rect.Position = new Vector2(0, height / 2 - below + 50 + emblemSize / 2);
    }

    /// <summary>Restores the controls for a new showing, and removes the last title.</summary>
    public void Reset(bool canClose = true)
    {
        loadingPanel.Node.Parent!.SetIndex(panel.Children.Count - 1);
        loadingPanel.ForceStop();
        payingPanel.ForceStop();
        button.Node.SetActive(true);
        close.Node.SetActive(canClose);
        outside.Interactable = true;
        title.Node.SetActive(false);
        celebration.SetActive(false);
    }

    /// <summary>Removes the controls while the goods fly.</summary>
    public void Lock()
    {
        StopSpinner();
        button.Node.SetActive(false);
        close.Node.SetActive(false);
        outside.Interactable = false;
    }

    public void StartSpinner() => loadingPanel.EnableLoading(true);

    public void StartPaying() => payingPanel.EnableLoading(true);

    public void StopSpinner()
    {
        foreach (var panel in new[] { loadingPanel, payingPanel })
        {
            panel.EnableLoading(false);
            panel.ForceStop();
        }
    }

    public void Celebrate([Names(NamesAttribute.Text)] string titleId, Occasion shown)
    {
        (TitleId, occasion, seconds) = (titleId, shown, 0);
        title.Sprite = Stamps.Title(titleId, shown.Stamp, size: 186);
        title.Node.SetActive(true);
        celebration.SetActive(shown != Occasion.Nothing);
        glow.Sprite = new Glow(shown.Glow);
        rays.Sprite = new Rays(shown.Rays);
        paper.Node.SetActive(!Device.ReducedMotion);
        rays.Node.SetActive(!Device.ReducedMotion);
        foreach (var firework in fireworks)
            firework.Node.SetActive(!Device.ReducedMotion && shown == Occasion.Victory);
        Animate(shown);
    }

    protected override void OnUpdate()
    {
        if (occasion is null || !celebration.ActiveSelf || Device.ReducedMotion)
            return;
        seconds += Time.Delta;
        Animate(occasion);
    }

    void Animate(Occasion shown)
    {
        rays.Rect.Rotation = new Vector3(0, 0, -seconds * RaysDegreesPerSecond);
        paper.Sprite = new Paper(shown.Paper, Palette.Yellow.Neutral, Palette.Blue.Lighter, seconds) { Count = 84 };
        foreach (var (i, firework) in fireworks.Index())
        {
            var age = (seconds + i * FireworkPeriod / 2) % FireworkPeriod;
            var open = 1 - MathF.Pow(1 - Math.Min(1, age / FireworkOpens), 3);
            firework.Sprite = new Firework(Palette.Yellow.Light, Palette.Blue.Lighter, open);
            firework.Color = SkiaSharp.SKColors.White.Fade(1 - (age - FireworkOpens) / FireworkFades);
        }
    }
}
