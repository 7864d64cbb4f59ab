using Gridora.Engine;
using Varnu.Teams;

namespace Gridora.Tutorial;

/// <summary>The match that the short variant of the tutorial is about.</summary>
public sealed class TutorialSettings : Asset
{
    public TutorialMatchSettings TutorialMatch = new();
}

public sealed class TutorialMatchSettings
{
    public const string MatchId = "tutorialMatch";

    public TutorialTeamSettings OtherTeam = new("tutorialTeam", "Saltmarsh Herons", 3);

    /// <summary>How the match ends, the player's team first.</summary>
    public (uint Team1Score, uint Team2Score) Results = (14, 13);
}

/// <summary>A team that is only there to teach.</summary>
public sealed record TutorialTeamSettings(string Id, string Name, uint Logo)
{
    public Team ToTeam() => new() { Id = Id, Name = Name, Logo = new() { Bg = Logo } };
}
