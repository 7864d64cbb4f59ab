using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// Brings the header, or the shop's own counters, up to date with the wallet once the screen is at rest. They count a gain when its goods
/// arrive, which never happens if their animation was interrupted or the reply was lost. It is enabled only while the wallet may be ahead.
/// </summary>
public sealed class HeaderCatchUp : Component
{
    /// <summary>Longer than the bar takes to fill after the last goods have arrived.</summary>
    const float RestSeconds = 1.5f;

    public UIHeader header = null!;

    float secondsAtRest;

    /// <summary>The wallet has changed since the shop's own counters were refreshed.</summary>
    bool isShopBehind;

    /// <summary>A new level was announced, and the bar has not filled since.</summary>
    bool isLevelUpUnshown;

    static bool IsAtRest =>
        Managers.Get<IServerConnection>() is { IsConnected: true } && Managers.Get<ITutorial>() is not { IsInProgress: true }
        && Managers.Get<CurrencyFeedbackManager>() is { AllCurrencyIsCollected: true } feedback
        && (UIWrapper.CurrentPopup is not { } popup || feedback.HasOwnCounters(popup)) && UIWrapper.CurrentPage is { HoldsBackGoods: false };

    protected override void OnCreated()
    {
        PlayerData.OnUserWalletUpdate += OnWalletUpdate;
        PlayerData.OnUserSkillUpdate += OnSkillUpdate;
        PlayerData.OnUserLevelUp += OnUserLevelUp;
        UIHeaderAnimationEvent.OnBarFilled += OnBarFilled;
    }

    protected override void OnDestroyed()
    {
        PlayerData.OnUserWalletUpdate -= OnWalletUpdate;
        PlayerData.OnUserSkillUpdate -= OnSkillUpdate;
        PlayerData.OnUserLevelUp -= OnUserLevelUp;
        UIHeaderAnimationEvent.OnBarFilled -= OnBarFilled;
    }

    protected override void OnUpdate()
    {
        secondsAtRest = IsAtRest ? secondsAtRest + Time.Delta : 0;
        if (secondsAtRest < RestSeconds)
            return;
        secondsAtRest = 0;
        // Only a popup with its own counters gets here. The header waits until it has closed.
        if (UIWrapper.CurrentPopup is { } popup)
        {
            if (isShopBehind)
                popup.OnRefresh();
            isShopBehind = false;
            return;
        }

        // The level-up popup still has to count the new level's goods, so the rest waits until it has closed.
        if (header.GetModule<UIHeaderExpBar>()?.CompleteShownLevel() == true)
            return;
        if (isLevelUpUnshown)
        {
            UIHeaderAnimationEvent.OnBarFilled?.Invoke();
            return;
        }

        header.Refresh();
        // A queued popup may have waited for goods that were dismissed in flight.
        UIManager.Root?.OnChangeDetected();
        Enabled = false;
    }

    void OnWalletUpdate(UserWalletData wallet) => Enabled = isShopBehind = true;

    void OnSkillUpdate(UserSkillData skill) => Enabled = true;

    void OnUserLevelUp(ClientLevelUp levelUp) => Enabled = isLevelUpUnshown = true;

    void OnBarFilled() => isLevelUpUnshown = false;
}
