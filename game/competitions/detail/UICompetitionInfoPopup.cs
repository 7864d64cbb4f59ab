/*
 * Fills a title, a main description and a list of lines from the selected league's configuration.
 * Each opening starts with a fallback heading and no lines, then requests the focused league,
 * whose data reaches SetDescriptions through OnLeagueDataRetrieved. EvaluateType gives each line
 * its text and its numbers, taken from the player's current division.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The rules and prizes of the selected competition, with the numbers of the player's division.</summary>
public sealed class UICompetitionInfoPopup : UIPopup
{
    internal const float LinesTop = 268;
    internal const float LineStep = 116;

    public Node panel = null!;
    public LocalizedRichText infoTitle = null!;
    public LocalizedRichText infoMainDescr = null!;

    /// <summary>Each is the child of its line's plate.</summary>
    public List<LocalizedRichText> infoSubDescrLst = [];

    public override void OnCloseButton() => UIWrapper.ClosePopup<UICompetitionInfoPopup>();

    protected override void OnEnabled()
    {
        var leagues = Managers.Get<LeaguesManager>()!;
        SubscribeUntilDisabled(() => leagues.OnLeagueDataRetrieved += SetDescriptions, () => leagues.OnLeagueDataRetrieved -= SetDescriptions);
    }

    protected override void OnShowStart()
    {
        // A league that is not cached must not appear with the texts of the last one.
        ShowHeading("footer_competitions", "leagues_unavailable", lines: 0);
        Managers.Get<LeaguesManager>()!.RequestFocusedLeagueData();
    }

    void SetDescriptions(LeagueData league)
    {
        // Data of another league, or of one without configuration, leaves the present heading and
        // lines as they are.
        if (!league.IsSelected() || LeaguesManager.GetLeagueConfigInfo(league.LeagueName) is not { } config)
            return;
        // Only world data asks for the title chosen in the navigation; a null here falls back to
        // the configured title.
        var worldTitle = league is WorldLeagueData ? Managers.Get<GR_NavigationManager>()?.GetSelectedWorldTitleId() : null;
        ShowHeading(worldTitle ?? config.LeagueTitleId, config.LeagueMainDescriptionId, config.LeagueInfoDescriptions.Count);
        // Zip stops at the shorter list, so descriptions beyond the built lines are not shown.
        foreach (var (line, (text, kind)) in infoSubDescrLst.Zip(config.LeagueInfoDescriptions))
            EvaluateType(line, text, kind, config.LeagueType);
    }

    void ShowHeading([Names(NamesAttribute.Text)] string titleId, [Names(NamesAttribute.Text)] string descriptionId, int lines)
    {
        infoTitle.SetLocalizationId(titleId);
        infoMainDescr.SetLocalizationId(descriptionId);
        // Hides the whole plate by way of the label's parent; hiding the label alone would leave
        // an empty plate.
        foreach (var (i, line) in infoSubDescrLst.Index())
            line.Node.Parent!.SetActive(i < lines);
        // Three lines give 268 + 3 * 116 + 24 = 640. Math.Min stops the panel from growing for
        // lines that have no plate.
        panel.Rect.Height = LinesTop + Math.Min(lines, infoSubDescrLst.Count) * LineStep + 24;
    }

    /// <summary>
    /// Compares kind with the enum's names as text, so a kind that matches none of the cases shows
    /// its text without numbers. The guarded case of a kind must stand before its plain one, which
    /// would otherwise take every line of that kind.
    /// </summary>
    static void EvaluateType(LocalizedRichText line, string textId, string kind, LeagueType type)
    {
        var division = Managers.Get<DivisionsManager>()!.GetCurrentDivisionData();
        var (up, down, teams) = (division.PromotionRequirement, division.RelegationRequirement, DivisionsManager.TeamsPerDivision);
        // Places count from 0, and a place without a prize reads "0".
        string Prize(int place) => division.PlacementPrizesList.ElementAtOrDefault(place) ?? "0";

        switch (kind)
        {
            // With no promotion in a league, the line tells how many teams are not relegated: of
            // 10 teams with 2 going down, 8.
            case nameof(LeagueDescriptionType.promotion) when type == LeagueType.league && up == 0:
                SetLine(line, "info_league_listdescription_9", $"{teams - down}");
                break;
            case nameof(LeagueDescriptionType.promotion):
                SetLine(line, textId, $"{up}");
                break;
            // The mirror case: with no relegation, the line counts the teams that are not
            // promoted.
            case nameof(LeagueDescriptionType.relegation) when type == LeagueType.league && down == 0:
                SetLine(line, "info_league_listdescription_5", $"{teams - up}");
                break;
            case nameof(LeagueDescriptionType.relegation):
                SetLine(line, textId, $"{down}");
                break;
            case nameof(LeagueDescriptionType.reward):
                SetLine(line, textId, Prize(0), Prize(1), Prize(2));
                break;
            default:
                line.SetLocalizationId(textId);
                break;
        }
    }

    /// <summary>
    /// The first number goes in by the generic replacement, the others for "@" and "£". Localize
    /// runs last, once all three are in place.
    /// </summary>
    static void SetLine(LocalizedRichText line, [Names(NamesAttribute.Text)] string textId, string first, string second = "", string third = "")
    {
        line.SetLocalizationId(textId);
        line.GenericTextReplacement(first);
        line.AddReplacementConfiguration("@", second);
        line.AddReplacementConfiguration("£", third);
        line.Localize();
    }
}
