/*
 * Exactly one padlock is active, by whether the team is open, and a level limit takes the place of
 * the wording.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Teams;

/// <summary>Shows whether a team is open, and its minimum level.</summary>
public sealed class UIClubPrivacyInfo : Component
{
    public Node openPadlock = null!;
    public Node closedPadlock = null!;
    public LocalizedRichText text = null!;

    public void Setup(TeamData team)
    {
        openPadlock.SetActive(team.IsOpen);
        closedPadlock.SetActive(!team.IsOpen);
        // A minimum level of 5 reads 5+, whether the team is open or closed.
        if (team.IsLevelLocked)
            text.Text = $"{team.MinLevel}+";
        else
            text.SetLocalizationId(team.IsOpen ? "team_open" : "team_closed");
    }
}
