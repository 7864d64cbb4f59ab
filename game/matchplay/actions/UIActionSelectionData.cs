using Gridora.Core;
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>What the list's selection needs to know of one play.</summary>
[Data]
public sealed class UIActionSelectionData
{
    const int OwnersShown = 2;

    public UIActionSelectionData(ActionData action, bool isSelected = false)
    {
        (ActionID, IsSelected) = (action.Id, isSelected);
        LeadingOwners = [.. new[] { action.FirstTeam, action.SecondTeam }
            .SelectMany(team => team.GetOwnerPlayersByContribution().Take(OwnersShown))
            .Select(owner => owner.Id)];
        if (action is ActionScheduleData play)
            (StartTime, EndTime) = (play.StartDateTime, play.EndDateTime);
    }

    public string ActionID { get; }

    /// <summary>The ids of each team's first two owners.</summary>
    public string[] LeadingOwners { get; }

    /// <summary>The minimum date for a resolved play.</summary>
    public DateTime StartTime { get; }

    public DateTime EndTime { get; }
    public bool IsSelected { get; set; }
    public bool IsLive => DateTimeUtils.GetCurrentTime() is var now && StartTime < now && now < EndTime;
}
