using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Opens the level-up popup when the header's experience bar has filled after a level-up.</summary>
public sealed class GR_UILevelProgressionInitializer : Component
{
    ClientLevelUp? lastLevelUpData;
    bool leveledUp;
    bool isUnshown;

    public void OpenLevelProgressionPopup() => UIWrapper.OpenPopup<UILevelProgressionPopup>(popup =>
    {
        leveledUp = isUnshown = false;
        popup.Setup(lastLevelUpData);
    });

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => PlayerData.OnUserLevelUp += OnUserLevelUp, () => PlayerData.OnUserLevelUp -= OnUserLevelUp);
        SubscribeUntilDisabled(() => UIHeaderAnimationEvent.OnBarFilled += OnBarFilled, () => UIHeaderAnimationEvent.OnBarFilled -= OnBarFilled);
    }

    protected override void OnStarted() => UIWrapper.PreloadPopup<UILevelProgressionPopup>();

    void OnUserLevelUp(ClientLevelUp levelUp)
    {
        // Only the last of several levels gets a popup, so the header counts the goods of the others at once.
        foreach (var reward in isUnshown ? lastLevelUpData!.RewardsList : [])
            Managers.Get<CurrencyFeedbackManager>()?.AddCurrency((uint)reward.Quantity, reward.ProductId, Vector3.Zero, CurrencyFeedbackType.Instant);
        lastLevelUpData = levelUp;
        leveledUp = isUnshown = true;
    }

    void OnBarFilled()
    {
        if (!leveledUp)
            return;
        leveledUp = false;
        OpenLevelProgressionPopup();
    }
}
