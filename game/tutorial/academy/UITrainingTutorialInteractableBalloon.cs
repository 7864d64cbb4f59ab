/*
 * Shows a balloon about a product and holds the callback that lets the spin go on. Show picks the
 * text and activates the node, which makes OnEnabled subscribe to SlotsManager; the event then
 * delivers the callback. The OK button invokes that callback and hides the balloon. Show must
 * therefore come before the event is raised, because an inactive balloon does not listen and
 * enabling it clears the callback.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tutorial;

/// <summary>Explains what a card wins, the first time that a scripted spin shows it. The spin goes on when the player confirms.</summary>
public sealed class UITrainingTutorialInteractableBalloon : Component
{
    /// <summary>Above the header and the footer, and below the popups.</summary>
    const int Order = 120;

    /// <summary>
    /// Keyed by productName as Show sets it. Other products get the chalk colour and the
    /// triple-card pin.
    /// </summary>
    static readonly Dictionary<string, (SKColor Colour, string Pin)> keywords = new()
    {
        ["xp"] = (Palette.Orange.Neutral, "experience"),
        ["progression"] = (Palette.Blue.Lighter, "progression"),
        ["defence"] = (Palette.Red.Neutral, "helmet"),
        ["attack"] = (Palette.Red.Light, "attack"),
        ["gift"] = (Palette.Yellow.Neutral, "gift"),
        ["energy"] = (Palette.Green.Neutral, "energy"),
        ["hard_currency"] = (Palette.Yellow.Light, "gold"),
    };

    public Image pin = null!;
    public LocalizedRichText label = null!;
    public UIButtonWrapper okButton = null!;

    /// <summary>
    /// Kept after Show so that a change of language can highlight the keyword again.
    /// </summary>
    string productName = "";
    Action? callback;

    public static UITrainingTutorialInteractableBalloon Build(Node page)
    {
        var node = page.Fill(name: "Product balloon");
        node.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, Order));
        node.Add<NonDrawingGraphic>();
        var panel = node.Column().Plate(new PopupPanel(), 44, 470, 992, 390, "Panel");
        panel.Add<Group>();
        panel.Add<RightToLeftMirror>();
        panel.Parent!.Playing(Motions.PopupEnter);
        node.SetActive(false);
        return node.Add<UITrainingTutorialInteractableBalloon>(balloon =>
        {
            balloon.pin = panel.Picture(new EnamelPin("gift"), 36, 40, 170);
            balloon.label = panel.Label("", Styles.Body.Sized(46) with { Place = TextPlace.Middle }, 240, 30, 716, 190);
            balloon.okButton = panel.Button(ButtonKind.Ok, "tutorial_got_it", 28, 244, 936, 112);
        });
    }

    public void Show(string productId)
    {
        var isExperience = productId.Contains("experience");
        // The keyword and the text id are chosen apart: an id such as "energy_small" highlights
        // "energy" but keeps its full id in the text id, while experience uses "xp" and
        // "experience".
        productName = isExperience ? "xp" : productId.Contains("energy") ? "energy" : productId;
        label.SetLocalizationId(string.Concat("training_tutorial_balloon_slot_", isExperience ? "experience" : productId));
        Node.SetActive(true);
        HighlightKeyword();
        if (GR_TutorialManager.Running is not { } tutorial)
            return;
        // Hide brings the panel back with whatever step is current by then.
        tutorial.HidePanel();
        if (!tutorial.IsMinimalFtueEnabled)
            return;
        // In the minimal variant the step ends as soon as the balloon appears, and the header
        // stays blocked until Hide.
        UIWrapper.Header?.EnableInputBlocker(true);
        tutorial.GoToNextStep();
    }

    public void Hide()
    {
        // Without this check, a call with no balloon open would restore the panel and unblock the
        // header.
        if (!Node.ActiveSelf)
            return;
        Node.SetActive(false);
        GR_TutorialManager.Running?.RestorePanelWithCurrentStep();
        UIWrapper.Header?.EnableInputBlocker(false);
    }

    protected override void OnCreated() => okButton.AddListener(() =>
    {
        (var confirmed, callback) = (callback, null);
        // The field is already empty here, so a second tap cannot confirm the same spin twice.
        confirmed?.Invoke();
        Hide();
    });

    protected override void OnEnabled()
    {
        // A callback left over from an earlier showing must not be confirmed by this one.
        callback = null;
        if (Managers.Get<SlotsManager>() is { } slots)
            SubscribeUntilDisabled(() => slots.OnInteractableBalloon += KeepCallback, () => slots.OnInteractableBalloon -= KeepCallback);
        this.FollowLanguage(HighlightKeyword);
    }

    void KeepCallback(Action onConfirmed) => callback = onConfirmed;

    void HighlightKeyword()
    {
        var (colour, icon) = keywords.GetValueOrDefault(productName, (Palette.Chalk, "triple-card"));
        pin.Sprite = new EnamelPin(icon);
        // The label is reused, so the last product's highlight is dropped before the new one is
        // set and applied.
        label.ClearReplacementConfigurations();
        label.Localize();
        label.KeywordHighlight(colour, toUpper: true, productName);
        label.Localize();
    }
}
