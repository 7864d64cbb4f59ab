using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>A resolved play.</summary>
public sealed class ActionResultData : ActionData
{
    readonly Wire.ActionResult result;

    public ActionResultData(Wire.Action action, bool isSpectatorAction) : base(action, isSpectatorAction)
    {
        result = action.ActionResult;
        NarrationData = result.ConvertToClientActionNarration();
    }

    /// <summary>The result of a play that was followed. It shares that play's contributors.</summary>
    internal ActionResultData(ActionScheduleData play, Wire.ActionResult result)
        : base(play.Id, new ActionTeam(play.FirstTeam, result.Team2FinalPoints), new ActionTeam(play.SecondTeam, result.Team1FinalPoints))
    {
        this.result = result;
        NarrationData = result.ConvertToClientActionNarration();
    }

    public uint FirstTeamScore => result.Team2Score;
    public uint SecondTeamScore => result.Team1Score;

    /// <summary>The scoring key, such as "touchdown" or "blocked".</summary>
    public string DescriptionId => result.ScoringKey;

    public string WinnerPlayerId => result.PlayerId;
    public string WinnerTeamId => result.TeamId;
    public ActionNarrationData? NarrationData { get; }

    /// <summary>Whether the match's home team has won the play. Unlike in the base class, that is the second team.</summary>
    public new bool HomeIsWinning => WinnerTeamId == SecondTeam.TeamId;

    public override bool HasStarted => true;
    public override bool HasFinished => true;
    public override bool IsActive => false;

    public override bool IsEnding(int seconds) => false;
}
