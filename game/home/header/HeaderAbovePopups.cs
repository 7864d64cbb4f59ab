using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// Lifts the header above an open popup while goods fly to it, so that the player sees them counted. The shop counts them itself, and a
/// popup so tall that its close button would be covered stays on top.
/// </summary>
public sealed class HeaderAbovePopups : Component
{
    /// <summary>Long enough to read the new amounts. The header must not stay, because it covers the top of a tall popup.</summary>
    const float LingerSeconds = 0.8f;

    public UIHeader header = null!;
    public Group group = null!;

    UIPopup? liftedAbove;
    float secondsLeft;

    protected override void OnLateUpdate()
    {
        var top = UIWrapper.CurrentPopup;
        var areGoodsFlying = Managers.Get<CurrencyFeedbackManager>() is { AllCurrencyIsCollected: false } feedback && !feedback.HasOwnCounters(top);
        secondsLeft = areGoodsFlying ? LingerSeconds : secondsLeft - Time.Delta;
        var above = (areGoodsFlying || (liftedAbove == top && secondsLeft > 0)) && !WouldCoverCloseButton(top) ? top : null;
        if (above == liftedAbove)
            return;
        liftedAbove = above;
        if (above is null)
            header.SetDefaultSortOrder();
        else
            header.SetAnimSortOrder();
        group.TakesHits = above is null;
    }

    bool WouldCoverCloseButton(UIPopup? popup)
    {
        if (popup?.closeButton is not { Node.Active: true, Rect: var close })
            return false;
        var bar = header.anim.Rect;
        return bar.Contains(bar.FromScreen(close.ToScreen(new(0, close.Height * (1 - close.Pivot.Y)))));
    }
}
