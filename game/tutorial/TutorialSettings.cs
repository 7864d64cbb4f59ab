using Gridora.Engine;
using Varnu.Teams;

namespace Gridora.Tutorial;

/// <summary>Settings of the short tutorial variant's match.</summary>
public sealed class TutorialSettings : Asset
{
    public TutorialMatchSettings TutorialMatch = new();
}

public sealed class TutorialMatchSettings
{
    public const string MatchId = "tutorialMatch";

    public TutorialTeamSettings OtherTeam = new("tutorialTeam", "Saltmarsh Herons", 3);

    /// <summary>The final score, the player's team first.</summary>
    public (uint Team1Score, uint Team2Score) Results = (14, 13);
}

/// <summary>A team that exists only in the tutorial.</summary>
public sealed record TutorialTeamSettings(string Id, string Name, uint Logo)
{
    public Team ToTeam() => new() { Id = Id, Name = Name, Logo = new() { Bg = Logo } };
}
