using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>Lifts the header above an open popup from the moment goods fly to it, so that the player sees them counted.</summary>
public sealed class HeaderAbovePopups : Component
{
    public UIHeader header = null!;
    public Group group = null!;

    UIPopup? liftedAbove;

    protected override void OnLateUpdate()
    {
        var top = UIWrapper.CurrentPopup;
        var areGoodsFlying = Managers.Get<CurrencyFeedbackManager>() is { AllCurrencyIsCollected: false };
        var above = areGoodsFlying || liftedAbove == top ? top : null;
        if (above == liftedAbove)
            return;
        liftedAbove = above;
        if (above is null)
            header.SetDefaultSortOrder();
        else
            header.SetAnimSortOrder();
        group.TakesHits = above is null;
    }
}
