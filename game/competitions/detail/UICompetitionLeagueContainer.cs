/*
 * Shows a league's standings and matches in tabs, with a description above and a promotion note
 * below. InitData picks the first tab and UpdateData refreshes the open one; both reach Describe
 * through the base class, which rewrites the texts.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A round-robin league: its table and its match days.</summary>
public sealed class UICompetitionLeagueContainer : UICompetitionTypeContainer
{
    const int StandingsTab = 0;
    const int MatchesTab = 1;

    public UILeagueStandingsTabSections tabSection = null!;
    public UILeagueDescription description = null!;
    public LocalizedRichText promotionInfoText = null!;

    public override void InitData(LeagueData league)
    {
        base.InitData(league);
        tabSection.SetupLeagueData(league);
        // Asked once and kept, because the day and the tab must follow the same answer.
        var returnsFromMatch = Managers.Get<GR_NavigationManager>()?.TakeFromLeaguePage() == true;
        // Drops the remembered day before a tab is selected, since selecting a tab fills its list.
        if (!returnsFromMatch)
            tabSection.listHorizontal.ResetLastSelectedDay();
        tabSection.SetInitialSelection(returnsFromMatch ? MatchesTab : StandingsTab);
    }

    public override void UpdateData(LeagueData league)
    {
        base.UpdateData(league);
        tabSection.UpdateLeagueData(league);
    }

    public void SetupPromotionInfoText()
    {
        var division = Managers.Get<DivisionsManager>()!.GetCurrentDivisionData();
        // No division lies above tier 1, so the note counts the teams that stay up instead.
        if (division.DivisionTier == 1)
        {
            promotionInfoText.SetLocalizationId("info_league_listdescription_9");
            promotionInfoText.GenericTextReplacement($"{DivisionsManager.TeamsPerDivision - division.RelegationRequirement}");
            return;
        }

        promotionInfoText.SetLocalizationId("leagues_promotion_info");
        // Describe runs again with each update, so earlier replacements are cleared before new
        // ones are added.
        promotionInfoText.ClearReplacementConfigurations();
        promotionInfoText.AddReplacementConfiguration("$", $"{division.PromotionRequirement}");
        // The division above has the lower number: from tier 3 the text names 2.
        promotionInfoText.AddReplacementConfiguration("&", $"{division.DivisionTier - 1}");
        promotionInfoText.Localize();
    }

    protected override void Describe(LeagueData league)
    {
        base.Describe(league);
        SetupPromotionInfoText();
        description.Setup(league);
    }
}
