using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>Builders for what the tutorial adds to other screens.</summary>
public static class TutorialParts
{
    public const float BalloonHeight = 198;

    const float BalloonWidth = 992;

    /// <summary>Above the raised containers, and below the popups.</summary>
    const int BalloonOrder = 115;

    static readonly Vector2 gloveSize = new(216, 250);

    static readonly Clip balloonGrows = Clip.Of("tutorial balloon grows", 0.22f).Scale("", 0.7f, 1, Ease.OutBack).Fade("", 0, 1);

    static readonly Clip ringsGrow = Clip.Of("tutorial rings grow", 1.2f).Scale("", 1, 1.06f).Fade("", 1, 0.35f).Loop();

    static readonly Clip handEnters = Clip.Of("tutorial hand enters", 0.22f).Move("", new Vector2(0, -40), Vector2.Zero, Ease.OutCubic).Fade("", 0, 1);

    static readonly Clip handTaps = Clip.Of("tutorial hand taps", 1)
        .Move("", Vector2.Zero, new Vector2(0, 14), Ease.Sine, 0, 0.15f)
        .Move("", new Vector2(0, 14), Vector2.Zero, Ease.Sine, 0.15f, 0.3f)
        .Loop();

    /// <summary>Raises the node in a step, and returns the step's entry for adding a balloon or an element.</summary>
    public static TutorialContainerStep RaiseIn(this UITutorial view, TutorialStepName step, Node node)
    {
        var container = node.GetOrAdd<TutorialContainer>();
        view.AddTutorialContainer(container);
        if (container.steps.Find(entry => entry.Step == step) is not { } entry)
            container.steps.Add(entry = new() { Step = step, HandDelay = 0.3f });
        return entry;
    }

    /// <summary>Gives a popup a view that points at its button if the player hesitates in a step.</summary>
    public static UITutorial PointingAt(this Node popup, Node button, TutorialStepName step)
    {
        var view = popup.Add<UITutorial>();
        var entry = view.RaiseIn(step, button);
        (entry.InteractableElement, entry.HandDelay) = (button.Tappable(), 2);
        return view;
    }

    /// <summary>Gives a control the rings and the hand. Rows get them only when the tutorial points at them.</summary>
    public static TutorialInteractableElement Tappable(this Node control, float corner = 28, bool fromAbove = false)
    {
        if (control.Get<TutorialInteractableElement>() is { } known)
            return known;
        var rings = control.Fill(name: "Rings").Show(new TapRings(corner)).Node;
        rings.SetIndex(0);
        rings.Add<Group>();
        rings.Playing(ringsGrow).SetActive(false);
        var hand = control.Hand(fromAbove);
        return control.Add<TutorialInteractableElement>(element => (element.hand, element.rings) = (hand, rings));
    }

    /// <summary>A tapping glove, at first inactive, whose fingertip rests on the lower or the upper edge of the parent.</summary>
    public static Node Hand(this Node parent, bool fromAbove = false)
    {
        var tip = parent.Middle(0, 0, 0, fromAbove ? 10 : -10, "Hand");
        tip.Rect.AnchorMin = tip.Rect.AnchorMax = new Vector2(0.5f, fromAbove ? 1 : 0);
        tip.Rect.Rotation = new Vector3(0, 0, fromAbove ? 180 : 0);
        tip.Add<TutorialHand>(hand => hand.isFromAbove = fromAbove);
        RightToLeftMirror.Exclude(tip);
        var entering = tip.Middle(0, 0, name: "Entering");
        entering.Add<Group>();
        entering.Playing(handEnters).Middle(0, 0, name: "Tapping").Playing(handTaps)
            .Picture(new Glove(Mirrored: true), -gloveSize.X * (1 - Glove.Tip.X), -gloveSize.Y * Glove.Tip.Y, gloveSize.X, gloveSize.Y);
        tip.SetActive(false);
        return tip;
    }

    /// <summary>An explanation across the page, at first inactive. Its tail points down unless told otherwise.</summary>
    /// <param name="tailAt">From the balloon's left edge.</param>
    public static TutorialBalloon Explanation(
        this Node parent, string pin, [Names(NamesAttribute.Text)] string titleId, [Names(NamesAttribute.Text)] string textId, float y,
        float tailAt = BalloonWidth / 2, bool pointsUp = false)
    {
        var node = parent.Middle(BalloonWidth, BalloonHeight, name: "Balloon");
        node.Rect.AnchorMin = node.Rect.AnchorMax = new Vector2(0.5f, 1);
        node.Rect.Position = new Vector2(0, -y - BalloonHeight / 2);
        node.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, BalloonOrder));
        node.Add<Group>();
        var ground = node.Fill(name: "Ground").Show(new Balloon(tailAt, Below: !pointsUp)).Node;
        node.Picture(new EnamelPin(pin), 28, 24, 150);
        var title = node.Label(titleId, Styles.Heading.Sized(58), 206, 25, 744, colour: Palette.Ink, name: "Title");
        var line = Styles.Body.Sized(40) with { Place = TextPlace.Middle, LineHeight = 1.05f };
        var message = node.Label(textId, line, 206, 90, 744, 92, Palette.SecondInk).Taking("$");
        node.Add<RightToLeftMirror>();
        node.Playing(balloonGrows).SetActive(false);
        return node.Add<TutorialBalloon>(balloon => (balloon.ground, balloon.title, balloon.message) = (ground, title, message));
    }
}
