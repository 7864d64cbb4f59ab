using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>
/// One timed play of a match. The first team is drawn on the left and is the protocol's second. "Home" means the first team here.
/// </summary>
public abstract class ActionData : ListItemData
{
    protected ActionData(Wire.Action action, bool isSpectatorAction)
    {
        Id = action.Id;
        FirstTeam = new ActionTeam(action.Team2);
        SecondTeam = new ActionTeam(action.Team1);
        IsSpectatorAction = isSpectatorAction;
        var lead = GetAdvantagePossessionPercentage() is var advantage and not 0 ? advantage : LevelLead;
        HomeIsWinning = lead == 0 ? Chance.Int(0, 2) == 0 : lead > 0;
    }

    protected ActionData(string id, ActionTeam firstTeam, ActionTeam secondTeam) => (Id, FirstTeam, SecondTeam) = (id, firstTeam, secondTeam);

    public string Id { get; }
    public ActionTeam FirstTeam { get; private set; }
    public ActionTeam SecondTeam { get; private set; }

    /// <summary>Whether the first team led when the play was read. A tie goes to the higher levels, then to chance.</summary>
    public bool HomeIsWinning { get; }

    /// <summary>True for a play of a match that the player only watches.</summary>
    public bool IsSpectatorAction { get; set; }

    public abstract bool HasStarted { get; }
    public abstract bool HasFinished { get; }
    public abstract bool IsActive { get; }

    long LevelLead => (long)FirstTeam.GetSumOfLevels() - SecondTeam.GetSumOfLevels();

    /// <summary>Whether fewer seconds than that are left.</summary>
    public abstract bool IsEnding(int seconds);

    /// <summary>The side of that team; null if it does not take part.</summary>
    public ActionTeam? GetTeam(string teamId) => FirstTeam.TeamId == teamId ? FirstTeam : SecondTeam.TeamId == teamId ? SecondTeam : null;

    /// <summary>Returns a copy in which a contributor has fewer yards, for a screen that has not revealed them all.</summary>
    public ActionData WithoutYards(string playerId, uint yards)
    {
        var copy = (ActionData)MemberwiseClone();
        (copy.FirstTeam, copy.SecondTeam) = (FirstTeam.WithoutYards(playerId, yards), SecondTeam.WithoutYards(playerId, yards));
        return copy;
    }

    public bool IsPlayerOwner(string playerId) => FirstTeam.IsPlayerOwner(playerId) || SecondTeam.IsPlayerOwner(playerId);

    /// <summary>From 1, when only the first team has points, to -1, when only the second has.</summary>
    public float GetAdvantagePossessionPercentage() => 2 * GetNormalizedAdvantagePossessionPercentage() - 1;

    /// <summary>The first team's share of the points; a half while there are none.</summary>
    public float GetNormalizedAdvantagePossessionPercentage()
    {
        float first = FirstTeam.GetCurrentPoints(), second = SecondTeam.GetCurrentPoints();
        return first + second == 0 ? 0.5f : first / (first + second);
    }

    /// <summary>The yards that the leading team has left to the goal, negative for the first team. 0 without a yard range.</summary>
    public float GetFixedYardPossess()
    {
        if (Managers.Get<ActionsManager>()?.GetActionYardsInformation(Id) is not { } range)
            return 0;
        var advantage = GetAdvantagePossessionPercentage();
        var firstLeads = advantage != 0 ? advantage > 0 : LevelLead != 0 ? LevelLead > 0 : HomeIsWinning;
        return advantage * range.GetYardsDifference() + (firstLeads ? -range.MinYards : range.MinYards);
    }

    /// <summary>The position of the line of scrimmage, from 0 at the left goal line to 1 at the right one.</summary>
    public float GetHomePossessionPercentage()
    {
        var yards = GetFixedYardPossess();
        if (yards == 0)
            return 0.5f;
        float total = Managers.Get<LosManager>()!.TotalNumberOfYards, half = total / 2;
        return 1 - (yards < 0 ? half - Math.Abs(half + yards) : half + Math.Abs(yards - half)) / total;
    }
}
