/*
 * Shows world and division rankings and the champions as tabs, with the player's places and
 * division above them. InitData opens the first tab, and UpdateData refills the selected one. Each
 * tab selection also swaps the footnote through the handler attached in OnCreated.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Competitions;

/// <summary>The world ranking, the division ranking and the champions.</summary>
public sealed class UICompetitionWorldDivisionContainer : UICompetitionTypeContainer
{
    const int ChampionsTab = 2;

    public UIWorldDivisionTabSections tabSection = null!;
    public UILeagueDescription worldDescription = null!;
    public UILeagueDescription divisionDescription = null!;
    public LocalizedRichText divisionText = null!;
    public Node championsDescriptionContainer = null!;
    public Node rankingDescriptionContainer = null!;

    public override void InitData(LeagueData league)
    {
        base.InitData(league);
        tabSection.SetupLeagueData(league);
        tabSection.SetInitialSelection(0);
    }

    public override void UpdateData(LeagueData league)
    {
        base.UpdateData(league);
        tabSection.UpdateLeagueData(league);
    }

    protected override void OnCreated() => tabSection.OnTabButtonSelected += index =>
    {
        championsDescriptionContainer.SetActive(index == ChampionsTab);
        rankingDescriptionContainer.SetActive(index != ChampionsTab);
    };

    /// <summary>
    /// Does not call the base method, so no cup is shown here, and data of another kind changes
    /// nothing.
    /// </summary>
    protected override void Describe(LeagueData league)
    {
        if (league is not WorldLeagueData world)
            return;
        // Becomes 0 without a manager, a joined team or a division; the text then shows the result
        // of GetLowerDivision.
        var division = (int)(Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0);
        divisionText.GenericTextReplacement($"{(division > 0 ? division : Managers.Get<DivisionsManager>()!.GetLowerDivision())}");
        worldDescription.Setup(world);
        divisionDescription.SetupDivisionRank(world);
    }
}
