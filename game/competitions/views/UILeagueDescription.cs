/*
 * Shows a league's title above a status line, whose body is a position, a text or a date.
 * Setup(LeagueData) picks the form by the league's type, and every form passes through
 * ShowHeading, which sets the title, the heading and the text styles before the caller fills the
 * body. A cup that still shows its start date is remembered in comingCup; OnUpdate polls it and
 * sets the view up again when the date no longer applies.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>A league's title and, below it, the team's status in that league.</summary>
public sealed class UILeagueDescription : Component
{
    /// <summary>
    /// Both ranking cases share one heading. A case without an entry gives a null heading id in
    /// ShowHeading.
    /// </summary>
    static readonly Dictionary<Info, string> headers = new()
    {
        [Info.CurrentRanking] = "menu_ranking",
        [Info.NextMatch] = "match_nextmatch",
        [Info.StartOn] = "bowl_startson",
        [Info.Winner] = "bowl_status",
        [Info.WorldRanking] = "menu_ranking",
    };

    public LocalizedRichText leagueTitle = null!;
    public LocalizedRichText leagueInfoHeader = null!;
    public LocalizedRichText leagueInfoBody = null!;
    /// <summary>
    /// Build does not set this. ShowHeading shows and hides it together with the heading where a
    /// layout has one.
    /// </summary>
    public Node? leagueInfoHeaderSeparator;

    /// <summary>Optional, on the body's node: formats a date body.</summary>
    public LocalizedShortDate? shortDate;

    /// <summary>The cup whose start date is shown.</summary>
    BowlLeagueData? comingCup;

    /// <summary>The layout's own alignment, which is mirrored for right-to-left languages.</summary>
    TextAlign ReadingStart => leagueTitle.GetTMP().Style.Align;

    public static UILeagueDescription Build(Node parent, float x, float y, float width, float titleSize)
    {
        const float statusHeight = 56;
        var node = parent.At(x, y, width, titleSize + 8 + statusHeight, "Description");
        // Reports the full block to a surrounding layout: a title size of 40 gives a height of 40
        // + 8 + 56 = 104.
        node.Add<LayoutElement>(element => (element.PreferredWidth, element.PreferredHeight) = (width, node.Rect.Height));
        var status = node.At(0, titleSize + 8, width, statusHeight, "Status");
        status.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0, 0.5f)));
        return node.Add<UILeagueDescription>(description =>
        {
            description.leagueTitle = node.Label("", Styles.Title.Sized(titleSize), 0, 0, width).Shadow(Palette.Night.Fade(0.8f));
            description.leagueInfoHeader = status.Fill(name: "Heading").Write("", Styles.Line, Palette.SecondText);
            description.leagueInfoBody = status.Fill(name: "Value").Write("", Styles.Heading.Sized(48), Palette.Yellow.Light);
            description.shortDate = description.leagueInfoBody.Node.Add<LocalizedShortDate>();
        });
    }

    /// <summary>
    /// The same league data holds two ranks. This shows the division rank, while Setup(LeagueData)
    /// shows the world rank.
    /// </summary>
    public void SetupDivisionRank(WorldLeagueData world) =>
        SetupWithLocalizedTitle(WorldLeagueData.DivisionsTitle, WorldLeagueData.DivisionsHeaderId, (int)world.DivisionRank, ReadingStart);

    /// <summary>Shows a league with the form that suits its kind.</summary>
    public void Setup(LeagueData league)
    {
        // Taken from the title's current style and handed back through ShowHeading, so the title
        // keeps its alignment and the heading and body adopt it.
        var alignment = ReadingStart;
        // Assigned on each call, so showing another league, or a cup without a start date, ends
        // the polling in OnUpdate. The league object itself is kept because OnUpdate has to see
        // its IsDate change.
        comingCup = league is BowlLeagueData { IsDate: true } coming ? coming : null;
        switch (league)
        {
            case MainLeagueData main:
                Setup(main.LeagueName, main.DescriptionHeaderId, (int)main.CurrentRanking, alignment);
                break;
            case WorldLeagueData world:
                SetupWithLocalizedTitle(WorldLeagueData.WorldTitle, world.DescriptionHeaderId, (int)world.WorldRank, alignment);
                break;
            case BowlLeagueData cup:
                Setup(cup.LeagueName, cup.DescriptionHeaderId, cup.DescriptionBodyId, cup.IsDate, alignment);
                break;
        }
    }

    /// <summary>Shows a status text. With <paramref name="isDate"/>, the body is a date in the protocol's format.</summary>
    public void Setup(string leagueName, Info header, string? bodyId, bool isDate, TextAlign alignment)
    {
        // These statuses are self-explanatory and need no heading.
        var hasHeader = bodyId is not null && !bodyId.Contains("notqualified") && !bodyId.Contains("ended");
        // A null body id hides the heading too, and below it takes the text branch even with
        // isDate, so a null is not parsed as a date.
        ShowHeading(GetTitleId(leagueName), header, hasHeader, alignment);
        if (!isDate || bodyId is null)
            leagueInfoBody.SetLocalizationId(bodyId, true, true);
        else if (shortDate is not null)
            shortDate.SetDate(DateTimeUtils.ConvertFromIso(bodyId));
        else
            leagueInfoBody.Text = DateTimeUtils.ConvertFromIso(bodyId).ToShortDateString();
    }

    /// <summary>Shows a position, such as "#3".</summary>
    public void Setup(string leagueName, Info header, int position, TextAlign alignment) =>
        SetupWithLocalizedTitle(GetTitleId(leagueName), header, position, alignment);

    /// <summary>Shows a position under a title that is not a league's name.</summary>
    public void SetupWithLocalizedTitle(string? titleId, Info header, int position, TextAlign alignment)
    {
        ShowHeading(titleId, header, hasHeader: true, alignment);
        // The body may still carry the id of an earlier status text, so the id is cleared before
        // the literal position is written.
        leagueInfoBody.SetLocalizationId(null);
        leagueInfoBody.Text = $"#{position}";
    }

    /// <summary>No message announces the first kick-off.</summary>
    protected override void OnUpdate()
    {
        // Setup reads IsDate again, finds it false and sets comingCup to null, so the refresh runs
        // once per cup and not on every update.
        if (comingCup is { IsDate: false })
            Setup(comingCup);
    }

    /// <summary>
    /// A league without a configuration gives a null title id.
    /// </summary>
    static string? GetTitleId(string leagueName) => LeaguesManager.GetLeagueConfigInfo(leagueName)?.LeagueTitleId;

    void ShowHeading(string? titleId, Info header, bool hasHeader, TextAlign alignment)
    {
        leagueTitle.SetLocalizationId(titleId);
        leagueInfoHeader.SetLocalizationId(headers.GetValueOrDefault(header));
        leagueInfoHeader.Node.SetActive(hasHeader);
        leagueInfoHeaderSeparator?.SetActive(hasHeader);
        foreach (var text in new[] { leagueTitle.GetTMP(), leagueInfoHeader.GetTMP(), leagueInfoBody.GetTMP() })
            text.Style = text.Style with { Align = alignment };
        var body = leagueInfoBody.GetTMP();
        // Copies the style that the loop has just aligned, so the alignment survives. Upper case
        // goes with a visible heading; a status that stands alone keeps its own case.
        body.Style = body.Style with { Bold = true, UpperCase = hasHeader };
    }
}
