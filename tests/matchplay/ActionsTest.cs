/*
 * Drives ActionsManager with plays and pushed messages, and checks the plays it holds and the
 * events it raises. The constructor writes the events as short texts into one list, so a test can
 * assert their order as well as their number. Tests hand over plays with Follow, change them with
 * Gain, Push or End, and clear the list in between where the events of following do not matter.
 * Others cover where the line falls, which play is selected first, and the scripted plays of the
 * tutorial.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Tutorial;
using static Gridora.Tests.MatchPlay.FakePlays;

namespace Gridora.Tests.MatchPlay;

public class ActionsTest : UiTest
{
    /// <summary>
    /// The test framework makes a new instance for each case, so the list starts empty.
    /// </summary>
    readonly List<string> events = [];

    public ActionsTest()
    {
        HomeRowSamples.Fill();
        Actions.OnActionsReceive += () => events.Add("received");
        Actions.OnActionStarted += id => events.Add($"{id} starts");
        Actions.OnActionEnded += result => events.Add($"{result.Id} ends");
        Actions.OnActionPointsUpdateReceived += push => events.Add($"{push.PlayerId} +{push.Yards}");
        Actions.OnActionUpdateByUser += play => events.Add($"own {play.Id}");
        Actions.OnActionUpdateByOtherUser += play => events.Add($"other {play.Id}");
    }

    static ActionsManager Actions => Managers.Get<ActionsManager>()!;

    [Fact]
    public void Plays_are_held_newest_first_until_the_match_is_left()
    {
        Follow("day 7", [.. Match(), new() { Id = "without a status" }]);
        Assert.Equal(["p8 starts", "received"], events);
        // An unknown id gives 12, one past the last play's number, instead of an error.
        Assert.Equal([11, 1, 12], new[] { "p11", "p1", "unknown" }.Select(id => Actions.GetActionNumber(id)));
        Assert.Equal(("p9", null), (Actions.GetNextActionId("p8"), Actions.GetNextActionId("p11")));
        Assert.False(Actions.JoinAction("unknown"));
        Assert.True(Actions.JoinAction("p8"));
        Assert.True(Actions.GetAction()!.IsActive);

        Managers.Get<MatchSubscriptionManager>()!.UnsubscribeFromCurrentMatch();
        // Leaving the match drops the plays but keeps the id of the joined one, so GetAction finds
        // nothing for it.
        Assert.Equal(("p8", null), (Actions.CurrentActionId, Actions.GetAction()));
    }

    [Fact]
    public void Pushes_add_yards_to_known_and_new_contributors()
    {
        Follow("day 7", [Play("p1", -1, [FakePlays.Player("Okoro", 5), FakePlays.Player("Juno", 0)], [])]);
        events.Clear();
        Gain("p1", Own, FakeServer.Juno.Id, 7);
        Push(new() { ActionId = "p1", TeamId = Own, PlayerData = FakePlays.Player("Ines", 20, isOwner: false), PlayerDeltaPoints = 20 });
        Gain("p1", Other, "Okoro", 1);
        Gain("unknown", Own, "Okoro", 2);

        // Two pushes raise just the points event: the one for Okoro on the other team, where this
        // play has no players, and the one for the unknown play.
        Assert.Equal([$"{FakeServer.Juno.Id} +7", "own p1", "Ines +20", "other p1", "Okoro +1", "Okoro +2"], events);
        var team = Actions.GetAction("p1")!.FirstTeam;
        // The 5 held at first, 7 from Juno and 20 from Ines make 32. The yard for the other team
        // is not in it.
        Assert.Equal(32u, team.GetCurrentPoints());
        // Ines has the most yards but comes last for not being an owner; among the owners, Juno's
        // 7 go before Okoro's 5.
        Assert.Equal(["Juno", "Okoro", "Ines"], team.GetPlayersByContribution(prioritizeOwners: true).Select(player => player.Name));
    }

    [Fact]
    public void A_new_nickname_replaces_the_own_name_in_the_held_plays()
    {
        Follow("day 7", Match());
        // The response alone has to change the held plays, without following the match again.
        FakeServer.Send<ChangeNicknameMessage>(new() { UpdateNickNameResponse = new() { NickName = "Vesta", Result = UpdateNicknameResponse.Types.Result.Success } });
        Assert.Equal(["Okoro", "Vesta"], Actions.GetAction("p8")!.FirstTeam.GetOwnerPlayers().Select(player => player.Name));
    }

    [Fact]
    public void A_result_that_is_pushed_twice_counts_once()
    {
        Follow("day 7", Match());
        events.Clear();
        var result = Run("touchdown", 6);
        result.Team1FinalPoints = 120;
        End("p8", result);
        // The second push must neither repeat the events nor change the score.
        End("p8", result);

        Assert.Equal(["p8 ends", "p9 starts"], events);
        var ended = Actions.GetActionData<ActionResultData>("p8")!;
        // The 120 set for team 1 is read from SecondTeam, so the numbering in the message is not
        // the order in which the held result has its teams.
        Assert.Equal((1026u, 120u, false), (ended.FirstTeam.GetCurrentPoints(), ended.SecondTeam.GetCurrentPoints(), ended.HomeIsWinning));
        Assert.Equal("23 - 10", Managers.Get<MatchesManager>()!.GetSubscribedMatchScore().ToString());
    }

    /// <summary>
    /// The expected positions with 11 plays fit 0.05 + 0.9 * the left share: 10 against 30 is a
    /// share of 0.25 and gives 0.275. The yards are the distance to the nearer end, negative when
    /// the left side leads, so 0.95 gives -5 and 0.275 gives 27.5. Without yards the position is
    /// 0.5, and the tie goes to the left as -50. With 3 plays even 10 to 0 stays in the middle.
    /// </summary>
    [Theory]
    [InlineData(11, 0, 0, -50, 0.5f)]
    [InlineData(11, 10, 0, -5, 0.95f)]
    [InlineData(11, 10, 30, 27.5f, 0.275f)]
    [InlineData(3, 10, 0, 0, 0.5f)]
    public void The_shares_of_the_yards_place_the_line(int plays, uint left, uint right, float yards, float position)
    {
        // The left side has more levels, which decides a tie.
        Follow("day 7", Enumerable.Range(1, plays).Select(n => Play($"p{n}", n, [FakePlays.Player("a", left), FakePlays.Player("b", 0)], [FakePlays.Player("c", right)])));
        Assert.Equal(yards, Actions.GetAction("p1")!.GetFixedYardPossess(), 0.001f);
        Assert.Equal(position, Actions.GetAction("p1")!.GetHomePossessionPercentage(), 0.001f);
    }

    /// <summary>
    /// Each play stands at 10 to 0, which gives -5 without the setting. With it the first play is
    /// 12 yards from the goal and the eleventh 2.
    /// </summary>
    [Theory]
    [InlineData("p11", -2)]
    [InlineData("p1", -12)]
    public void With_a_range_per_play_later_plays_get_closer_to_the_goal(string playId, float yards)
    {
        ConfigurationManager.Handler<ScrimmageSettingsReader>().OnConfigFileParsed(SpreadsheetFileParser.Read(
            """{"gameConfig": {"generalConfig": [{"k": "TweakedScrimmageActive", "v": true}]}}""", new ConfigurationAbTests())!);
        Follow("day 7", Enumerable.Range(1, 11).Select(n => Play($"p{n}", n, [FakePlays.Player("a", 10)], [FakePlays.Player("b", 0)])));
        Assert.Equal(yards, Actions.GetAction(playId)!.GetFixedYardPossess(), 0.001f);
    }

    /// <summary>
    /// The index counts from the newest play: p11 is 0, so p8, the running one, is 3. Among the
    /// seven plays p8 is missing, and nothing is selected. When the match is not live the pick is
    /// 1, which is p10.
    /// </summary>
    [Theory]
    [InlineData(true, 11, 3)]
    [InlineData(true, 7, null)]
    [InlineData(false, 11, 1)]
    [InlineData(false, 0, null)]
    public void The_first_selection_is_the_running_play_or_the_newest_own_one(bool isLive, int plays, int? expected)
    {
        Follow("day 7", Match().Take(plays));
        var selection = Make<UIActionsFeedbacks>();
        int? forced = null;
        // Subscribed before InitList, since the selection is raised during that call.
        selection.OnForceSelection += index => forced = index;
        selection.InitList(Actions.GetActions(), isLive);
        Assert.Equal(expected, forced);
    }

    [Fact]
    public void The_tutorial_has_scripted_plays_and_ends_its_own_with_a_touchdown()
    {
        var tutorial = Managers.Get<GR_TutorialManager>()!;
        var phase = tutorial.Node.Child("phase");
        phase.Child("step").Add<VXTutorialStep>().Name = TutorialStepName.Actions;
        phase.Add<VXTutorialPhase>().IsNormalMatchTutorial = true;
        tutorial.Play(0);
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch(TutorialMatchSettings.MatchId);
        // JoinAction returns false while the play is not held, so the host runs on until the
        // scripted plays have arrived.
        Host.RunUntil(() => Actions.JoinAction(TutorialActionSettings.PlayerActionId));

        var before = Actions.GetAction()!.GetHomePossessionPercentage();
        Actions.AddPoints(Actions.CurrentActionId, Own, FakeServer.Juno.Id, 500);
        // A new settings object gives the scores before the 500 yards, which the held play no
        // longer has.
        var scripted = new TutorialMatchSettings().GetPlayerAction()!;
        Assert.Equal(
            (scripted.GetTotalPlayerTeamScore() + 500, scripted.GetTotalOtherScore()),
            (Actions.GetAction()!.FirstTeam.GetCurrentPoints(), Actions.GetAction()!.SecondTeam.GetCurrentPoints()));
        // The added yards have to turn the play: the other side leads before them and the own side
        // after.
        Assert.True(before < 0.5f && Actions.GetAction()!.GetHomePossessionPercentage() > 0.5f);

        ActionResultData? ended = null;
        Actions.OnActionEnded += result => ended = result;
        // No result is pushed here, so the ended event with its narration and score has to come
        // from the scripted tutorial.
        Actions.TutorialEndAction();
        Assert.Equal(("Okoro hands the ball to Juno...", 8u), (ended!.NarrationData!.GetActionText(), ended.FirstTeamScore));
        Assert.True(Actions.GetAction()!.HasFinished);
    }
}
