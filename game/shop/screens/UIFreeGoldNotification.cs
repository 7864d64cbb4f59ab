/*
 * Decides whether the badge shows, from the due time of the free gold and the tutorial's state.
 * While enabled, it checks again whenever the UI reports a change or the gold time is updated.
 */
using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>Shows a badge while the shop's free gold can be collected.</summary>
public sealed class UIFreeGoldNotification : Component
{
    public Node notificationGO = null!;

    public static bool IsFreeGoldAvailable => PlayerData.UserInfo.NextFreeGoldTime <= DateTimeUtils.GetCurrentTime();

    public void Refresh() => StartRoutine(RefreshAtEndOfFrame());

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => UIWrapper.OnChangeDetected += Refresh, () => UIWrapper.OnChangeDetected -= Refresh);
        SubscribeUntilDisabled(() => GR_PlayerData.OnFreeGoldTimeUpdated += Refresh, () => GR_PlayerData.OnFreeGoldTimeUpdated -= Refresh);
        Refresh();
    }

    IEnumerator RefreshAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        // During a reconnection the badge keeps its last state.
        if (Managers.Get<ReconnectionManager>() is { IsReconnecting: true })
            yield break;
        // The tutorial hides the badge only if both flags are true; without a tutorial manager the
        // due time alone decides.
        notificationGO.SetActive(IsFreeGoldAvailable && Managers.Get<GR_TutorialManager>() is not { IsInProgress: true, IsMinimalFtueEnabled: true });
    }
}
