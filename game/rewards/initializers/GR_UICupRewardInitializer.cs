using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>
/// Opens the cup reward popup after the reward of its match has been collected, or else on the home page. A level-up is
/// celebrated first.
/// </summary>
public sealed class GR_UICupRewardInitializer : HomeRewardInitializer<UICupRewardPopup>
{
    bool leveledUp;

    protected override bool HasReward => !leveledUp && Rewards?.GetFirstQueuedCupReward() is not null;

    public override void Enable()
    {
        base.Enable();
        PlayerData.OnUserLevelUp += OnUserLevelUp;
        UIHeaderAnimationEvent.OnBarFilled += OnBarFilled;
        Rewards!.OnMatchRewardsCollected += OnMatchRewardsCollected;
    }

    public override void Disable()
    {
        base.Disable();
        PlayerData.OnUserLevelUp -= OnUserLevelUp;
        UIHeaderAnimationEvent.OnBarFilled -= OnBarFilled;
        Rewards!.OnMatchRewardsCollected -= OnMatchRewardsCollected;
    }

    protected override void OnPageShown(UIPage page)
    {
        if (CanOpen)
            Open();
    }

    protected override void Open() => Open(Rewards!.GetFirstQueuedCupReward()!.Pair);

    static void Open((string LeagueId, string MatchId) pair)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedLeagueResultID(pair.LeagueId, pair.MatchId);
        UIWrapper.OpenPopup<UICupRewardPopup>();
    }

    void OnUserLevelUp(ClientLevelUp levelUp) => leveledUp = true;

    void OnBarFilled()
    {
        leveledUp = false;
        OpenAfterOtherPopups();
    }

    void OnMatchRewardsCollected((string LeagueId, string MatchId) pair)
    {
        if (leveledUp)
            Rewards!.AddCupRewardToBeCollected(pair);
        else
            Open(pair);
    }
}
