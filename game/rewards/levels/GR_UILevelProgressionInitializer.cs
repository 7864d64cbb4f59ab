using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Opens the level-up popup when the header's experience bar has filled after a level-up.</summary>
public sealed class GR_UILevelProgressionInitializer : Component
{
    static bool leveledUp;

    ClientLevelUp? lastLevelUpData;

    /// <summary>Levels up to this one were celebrated in the tutorial, but the server may announce them again after it.</summary>
    uint levelUpFlowMinLevel;

    static GR_UILevelProgressionInitializer() => Statics.OnReset(() => leveledUp = false);

    /// <summary>Whether the popup is open or about to open. No spin starts until it has closed.</summary>
    public static bool IsPopupDue => leveledUp || UIWrapper.IsOpenOrQueued<UILevelProgressionPopup>();

    public void OpenLevelProgressionPopup()
    {
        leveledUp = false;
        UIWrapper.OpenPopup<UILevelProgressionPopup>(popup => popup.Setup(lastLevelUpData));
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => PlayerData.OnUserLevelUp += OnUserLevelUp, () => PlayerData.OnUserLevelUp -= OnUserLevelUp);
        SubscribeUntilDisabled(() => PlayerData.OnUserLoginChange += OnUserLoginChange, () => PlayerData.OnUserLoginChange -= OnUserLoginChange);
        SubscribeUntilDisabled(() => UIHeaderAnimationEvent.OnBarFilled += OnBarFilled, () => UIHeaderAnimationEvent.OnBarFilled -= OnBarFilled);
        if (Managers.Get<GR_TutorialManager>() is { } tutorial)
            SubscribeUntilDisabled(() => tutorial.OnTutorialComplete += OnTutorialComplete, () => tutorial.OnTutorialComplete -= OnTutorialComplete);
    }

    protected override void OnStarted() => UIWrapper.PreloadPopup<UILevelProgressionPopup>();

    void OnUserLevelUp(ClientLevelUp levelUp)
    {
        if (levelUp.Level > levelUpFlowMinLevel)
            (lastLevelUpData, leveledUp) = (levelUp, true);
    }

    void OnBarFilled()
    {
        if (leveledUp)
            OpenLevelProgressionPopup();
    }

    void OnTutorialComplete() => (leveledUp, levelUpFlowMinLevel) = (false, PlayerData.UserSkill.Level);

    void OnUserLoginChange() => (leveledUp, levelUpFlowMinLevel) = (false, 0);
}
