/*
 * Pays the tutorial's rewards on the client as soon as a reward step is entered. Each step adds
 * experience, opens its reward popup and calls GrantLevel for the currency and energy of the
 * level. GrantLevel announces the same items through OnUserLevelUp.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Tutorial;

/// <summary>
/// A reward that completes a level. Both are granted locally; the server pays the same when the phase is reported. The level-up
/// popup ends the step, once the experience has flown to the header.
/// </summary>
public abstract class RewardTutorialStep : PopupTutorialStep
{
    protected static void GrantLevel(int level)
    {
        var levelUp = new LevelUp { Level = (uint)level };
        var grant = Databases.GetSetting<TrainingTutorialSettings>().GetTrainingTutorialLevelUpSettings(level);
        // The default settings cover levels 2 to 6, each with 10 energy and 2 hard currency. For
        // another level the grant is null: nothing is paid, but the event is still raised with no
        // rewards.
        if (grant is { HardCurrency: > 0 })
        {
            levelUp.Rewards.Add(new UserWalletItem { ProductId = "hard_currency", Quantity = grant.HardCurrency });
            GR_PlayerData.AddHardCurrency(grant.HardCurrency);
        }

        if (grant is { Energy: > 0 })
        {
            levelUp.Rewards.Add(new UserWalletItem { ProductId = "energy", Quantity = grant.Energy });
            GR_PlayerData.AddEnergy(grant.Energy);
        }

        PlayerData.OnUserLevelUp?.Invoke(new ClientLevelUp(levelUp));
    }

    /// <summary>
    /// Calls no grant itself: those are made in OnStepEnter, so a stalled step does not repeat
    /// them.
    /// </summary>
    protected override void Recover()
    {
        UIWrapper.Header?.Refresh();
        World.Find<GR_UILevelProgressionInitializer>()?.OpenLevelProgressionPopup();
    }
}

public sealed class MatchRewardTutorialStep : RewardTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Managers.Get<GR_NavigationManager>()?.SetSelectedMatchResultID(TutorialMatchSettings.MatchId);
        UIWrapper.OpenPopup<UIMatchRewardPopup>();
        // The level is read before AddExperience runs, so a level gained from that experience
        // cannot shift the result.
        GrantLevel((int)PlayerData.UserSkill.Level + 1);
        GR_PlayerData.AddExperience((uint)Databases.GetSetting<TutorialSettings>().MatchRewards[0].Quantity);
    }
}

public sealed class TrainingMatchRewardTutorialStep : RewardTutorialStep
{
    public int level;

    public override void OnStepEnter()
    {
        base.OnStepEnter();
        // TrainingManager must exist here. If no training matches its current id, no experience is
        // added, but the level is still granted.
        var training = Databases.GetSetting<TrainingTutorialSettings>()
            .GetAcademyTutorialMatchSettings(Managers.Get<TrainingManager>()!.GetCurrentTrainingTutorialMatchId);
        foreach (var (product, amount) in training?.Rewards ?? [])
            if (product.Contains(ProductIds.Experience))
                GR_PlayerData.AddExperience((uint)amount);
        GrantLevel(level);
        UIWrapper.OpenPopup<UITrainingTutorialRewardPopup>();
    }
}
