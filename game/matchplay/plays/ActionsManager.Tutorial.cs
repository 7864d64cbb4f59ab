/*
 * Feeds the short tutorial's plays through the same list and events as real ones.
 * ReceiveTutorialActions builds wire actions from the settings, so the plays pass through the
 * usual constructors. Once the player has joined a play, TutorialEndAction replaces it in the list
 * with a result and raises OnActionEnded with a separately built one. Unlike a pushed result, this
 * does not announce a next play as started.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

// The scripted plays of the short tutorial. They never reach the server.
public sealed partial class ActionsManager
{
    /// <summary>
    /// The end of the player's scripted play moves with the clock, so its remaining time stays at
    /// about this value.
    /// </summary>
    const uint TutorialPlaySeconds = 10000;
    const int TutorialOwners = 3;

    static bool IsMinimalTutorial => GR_TutorialManager.Running is { IsMinimalFtueEnabled: true };
    static TutorialMatchSettings TutorialMatch => Databases.GetSetting<TutorialSettings>().TutorialMatch;

    /// <summary>Ends the current play with the tutorial's touchdown.</summary>
    public void TutorialEndAction()
    {
        // GetAction without an id needs a current play, so JoinAction must have come first.
        if (GetAction() is not { } play || TutorialMatch.GetPlayerAction() is not { } scripted)
            return;
        var (settings, own) = (TutorialMatch.Results, PlayerData.UserInfo);
        // Owners come first, by points: the best one is the scorer and the next the assist. A
        // missing player leaves an empty id.
        var players = play.FirstTeam.GetPlayersByContribution(prioritizeOwners: true);
        var narration = new Wire.PlayNarrationRunning
        {
            SetupId = settings.SetupId,
            ConversionId = settings.ConversionId,
            PlayerScorer = players.ElementAtOrDefault(0)?.Id ?? "",
            PlayerAssist = players.ElementAtOrDefault(1)?.Id ?? "",
        };
        var result = new Wire.ActionResult { Running = narration, ScoringKey = settings.ActionResult, TeamId = own.TeamId };

        // The list keeps the score of the match, while the staged card shows the points of the play.
        var (listed, staged) = (result.Clone(), result.Clone());
        (listed.Team1Score, listed.Team2Score) = (settings.Team1Score, settings.Team2Score);
        // Done before the event below, so a handler that looks up the play already finds its
        // result.
        UpgradeActionScheduleToResult(new() { ActionId = play.Id, ActionDeltaScore = listed });

        (staged.PlayerId, staged.Team2Score) = (own.UserId, settings.Points);
        // Team2 takes the first team because ActionData reads it that way round. The staged play
        // gets its own contributors, so later changes to the listed ones do not reach it.
        var ended = new Wire.Action
        {
            Id = scripted.Id,
            Team2 = Copy(play.FirstTeam),
            Team1 = Copy(play.SecondTeam),
            ActionResult = staged,
        };
        OnActionEnded?.Invoke(new ActionResultData(ended, isSpectatorAction: false));

        static Wire.ActionTeam Copy(ActionTeam team) => new()
        {
            TeamId = team.TeamId,
            Players = { team.TeamPlayers.Select(p => new Wire.Player { Id = p.Id, Name = p.Name, Level = p.PlayerLevel, Points = p.Points }) },
        };
    }

    void ReceiveTutorialActions()
    {
        // If the player's play is still held, the list is kept with any result in it, and only the
        // event is raised.
        if (Find(TutorialActionSettings.PlayerActionId) is null)
        {
            ResetActions();
            // Keeps the order of the settings, so their first entry counts as the newest play.
            actionsData.AddRange(TutorialMatch.Actions.Select(CreateTutorialAction));
        }

        OnActionsReceive?.Invoke();
    }

    static ActionData CreateTutorialAction(TutorialActionSettings play, int index)
    {
        // The player's play starts now. The others start a year ahead, so they stay upcoming.
        var start = DateTimeUtils.GetCurrentTime().AddYears(play.IsPlayerOwner ? 0 : 1);
        var action = new Wire.Action
        {
            Id = play.Id,
            Schedule = new() { Time = DateTimeUtils.ConvertToIso(start), DurationInSeconds = TutorialPlaySeconds },
            Team2 = CreateTutorialSide(index, play.PlayerTeamScore, TutorialMatch.GetPlayerTeam(), play.IsPlayerOwner),
            Team1 = CreateTutorialSide(index, play.OtherTeamScore, TutorialMatch.OtherTeam, hasLocalPlayer: false),
        };
        return new ActionScheduleData(action, isSpectatorAction: false) { IsScripted = play.IsPlayerOwner };
    }

    static Wire.ActionTeam CreateTutorialSide(int index, uint[] scores, TutorialTeamSettings team, bool hasLocalPlayer)
    {
        var (side, own) = (new Wire.ActionTeam { TeamId = team.Id }, PlayerData.UserInfo);
        // Each side gets at least two players; one without a score has 0 points.
        for (var i = 0; i < Math.Max(scores.Length, 2); i++)
        {
            // Each play starts one player further on and wraps round: with five players, index 4
            // takes players 4, 0, 1. The team needs at least one player, or the remainder fails.
            // The local player replaces the first pick.
            var scripted = team.Players[(index + i) % team.Players.Length];
            var (id, name) = i == 0 && hasLocalPlayer ? (own.UserId, own.DisplayName) : (scripted, scripted);
            side.Players.Add(new Wire.Player { Id = id, Name = name, IsOwner = i < TutorialOwners, Points = scores.ElementAtOrDefault(i) });
        }

        return side;
    }
}
