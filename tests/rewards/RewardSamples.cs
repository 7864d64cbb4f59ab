/*
 * Lists the reward popups as sample screens, each with a name and an action that plants fake data
 * and then opens the popup. Most entries go through Sample, which runs the planting step before it
 * opens the popup; popups that are handed their data directly use ScreenSample.Popup. The rewards
 * come from the FakeRewards helpers and reach the game through Push or Fetch. Where several
 * rewards could be shown, the sample also has to select one by its id, after the reward has been
 * delivered.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.SeasonPass;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.MatchRewards.Types.Reward.Types.Type;
using static Gridora.Tests.Rewards.FakeRewards;
using Position = Gridora.CupRewards.Types.Position;
using TrainingType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Tests.Rewards;

public sealed class RewardSamples : ScreenSamples
{
    const string Points = "season_track_points";

    /// <summary>
    /// Looked up on every use, so a sample talks to the manager that is registered when it runs,
    /// not when the list was built.
    /// </summary>
    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    /// <summary>
    /// Reading the list runs none of the lambdas. The variant suffix keeps the names apart when one
    /// popup type has several samples.
    /// </summary>
    public override IEnumerable<ScreenSample> Samples =>
    [
        Sample<UIMatchRewardPopup>("", () =>
        {
            // Two products for most line types fill both columns of the popup. Energy adds up to
            // 10 + 6 + 2 + 10 = 28 and the season points to 150 + 60 + 20 = 230.
            var reward = Match("match", 24, 17, (GameWin, "energy", 10), (GameWin, Points, 150), (Touchdown, "energy", 6), (Touchdown, Points, 60),
                (FieldGoal, "energy", 2), (FieldGoal, Points, 20), (Division, "hard_currency", 10), (Division, "energy", 10));
            // The id has to match the season pass begun on the next line, so that the points
            // belong to the running season.
            reward.Match.SeasonId = "7";
            FakeSeasonPass.Begin(FakeSeasonPass.State(0, id: "7"));
            SelectMatch(reward);
        }),
        Sample<UIMatchRewardPopup>("-lost", () =>
        {
            var reward = Match("match", 3, 20);
            reward.Match.Match.League.SingleElimination = new() { Type = Varnu.Tournaments.Day.Types.Type.QuarterFinal };
            SelectMatch(reward);
        }),
        Sample<UILeagueRewardPopup>("", () => Push(League(3, 3, 2))),
        Sample<UILeagueRewardPopup>("-kept", () => Push(League(5, 8, 8))),
        Sample<UILeagueRewardPopup>("-relegated", () => Push(League(10, 3, 4))),
        Sample<UICupRewardPopup>("", () =>
        {
            // The reward is delivered first, then selected by the pair of cup id and match id.
            Push(Cup(Position.First));
            Navigation.SetSelectedLeagueResultID(CupId, "cup match");
        }),
        Sample<UICareerRewardPopup>("", () => Fetch(Career("main_league", 2), Career("gridora_cup", 8))),
        Sample<UICareerRewardPopup>("-single", () => Fetch(Career("main_league", 6))),
        Sample<UITrainingRewardPopup>("", () =>
        {
            Push(Training(TrainingType.EventClosed, Good("energy", 20), Good("xp", 12_500), Good("hard_currency", 2)));
            Managers.Get<RewardsManager>()!.SelectTrainingReward("camp");
        }),
        Sample<UITrainingTierRewardPopup>("", () =>
        {
            HomeRowSamples.Fill();
            Push(Training(TrainingType.TierClosed, Good("energy", 10)));
        }),
        // It waits for the play screen, so it is shown directly.
        new(nameof(UITrainingSeasonPassRewardPopup), () =>
        {
            HomeRowSamples.Fill();
            Push(Training(TrainingType.TierPassed, Good(Points, 100)));
            UIWrapper.Show<UITrainingSeasonPassRewardPopup>();
        }),
        Sample<UILiveRewardPopup>("", HomeRowSamples.Fill),
        ScreenSample.Popup<UIRewardLinksPopup>(popup => popup.Setup(new(RewardLinkStatus.Claimable, "energy", 50))),
        ScreenSample.Popup<UIRewardLinksPopup>(popup => popup.Setup(new(RewardLinkStatus.Expired, "hard_currency", 5)), "-expired"),
        ScreenSample.Popup<UILevelProgressionPopup>(popup =>
            popup.Setup(new ClientLevelUp(new() { Level = 28, Rewards = { FakeServer.Item("energy", 20), FakeServer.Item("hard_currency", 5) } }))),
        ScreenSample.Popup<UILevelUpInfoPopup>(),
        Sample<UILevelLeaderboardPopup>("", () => JoinTeam(("Mika", 41), ("Rosa", 33), ("Bram", 27), ("Yuna", 19), ("Otis", 12), ("Leila", 4))),
    ];

    /// <summary>Puts the sample player into a club with these other members.</summary>
    internal static void JoinTeam(params (string Name, uint Level)[] members)
    {
        // The team is filled before the profile carries it to the game. Members are keyed by name,
        // so a repeated name would replace the earlier member.
        var team = FakeSeason.Team(FakeSeason.Own);
        foreach (var (name, level) in members)
            team.PlayersData[name] = new() { Id = name, Name = name, Level = level };
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(team);
    }

    /// <summary>
    /// The selected id is fixed, so the reward passed in has to be built with the id "match".
    /// </summary>
    static void SelectMatch(Reward reward)
    {
        Fetch(reward);
        Navigation.SetSelectedMatchResultID("match");
    }

    /// <summary>
    /// The name is the popup type plus the variant, for example "UIMatchRewardPopup-lost". The work
    /// is deferred to the lambda, where the data is planted before the popup opens and reads it.
    /// </summary>
    static ScreenSample Sample<T>(string variant, Action before, Action<T>? after = null) where T : UIPopup => new(typeof(T).Name + variant, () =>
    {
        before();
        UIWrapper.OpenPopup(after);
    });
}
