/*
 * Draws one cell of the strip in LeagueDaysListAdapter, which uses Cell for real days and
 * Placeholder for undecided ones. Setup fills a cell from its LeagueDayData. A click goes to the
 * adapter's FocusOnLeagueDay, which records the selection and calls ShowSelected on the visible
 * cells.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>A day or round in the strip, with its date.</summary>
public sealed class LeagueDayItem : UIBaseItem
{
    const float Width = 184;
    const float Height = 132;

    public LocalizedRichText dayNumberText = null!;
    public LocalizedShortDate daysDateText = null!;
    public UIButtonWrapper interactionButton = null!;
    public Node cursor = null!;

    /// <summary>
    /// The index and type from the last Setup. The click listener is added once and reads them at
    /// the time of the click, so a reused cell reports the day it shows now.
    /// </summary>
    int itemIndex;
    DayType currentDayType = DayType.Rest;

    public static readonly Template Cell = Template.Of("Day", cell =>
    {
        cell.Rect.SizeDelta = new(Width, Height);
        cell.Show(Rows.Odd);
        cell.Add<LeagueDayItem>(item =>
        {
            item.cursor = cell.Fill(name: "Cursor").Show(Plate.Chalk with { Shadow = default }).Node;
            item.dayNumberText = cell.Label("", NameStyle, 8, 8, Width - 16, 80).Taking("$");
            item.daysDateText = cell.Label("", Styles.Small.Sized(28).Centred(), 8, 88, Width - 16).Node.Add<LocalizedShortDate>();
            item.interactionButton = cell.Clickable();
            FlipBack(cell, item.dayNumberText.Node, item.daysDateText.Node);
        });
    });

    /// <summary>Stands for a rest day, or for a round whose teams are not known yet.</summary>
    public static readonly Template Placeholder = Template.Of("Undecided day", cell =>
    {
        cell.Rect.SizeDelta = new(Width, Height);
        cell.Show(Rows.Even);
        // Half the icon's 30 is taken from the middle of the cell: 184 / 2 - 15 = 77, so it spans
        // 77 to 107.
        cell.Icon("lock", Palette.Grey.Neutral, Width / 2 - 15, 88, 30);
        var info = cell.Label("", NameStyle, 8, 8, Width - 16, 80, Palette.QuietText);
        cell.Add<UIExtraItem>(item => item.info = info);
        FlipBack(cell, info.Node);
    });

    static TextStyle NameStyle => Styles.Heading.Sized(38).Centred() with { Wrap = true };

    /// <summary>
    /// Found by searching upwards, so a cell works only inside a LeagueDaysListAdapter.
    /// </summary>
    LeagueDaysListAdapter List => Node.Above<LeagueDaysListAdapter>()!;

    public override void Setup(IListItemData item, int index)
    {
        itemIndex = index;
        if (item is not LeagueDayData day)
            return;
        currentDayType = day.LeagueDayType;
        // Round-robin days are numbered from 0, so DayNumber 0 is shown as 1. Other days are named
        // after their type.
        if (day.LeagueRuleType == Varnu.Tournaments.Match.Types.League.DataOneofCase.SingleRoundRobin)
        {
            dayNumberText.SetLocalizationId("match_day");
            dayNumberText.GenericTextReplacement($"{day.DayNumber + 1}");
        }
        else
            dayNumberText.SetLocalizationId(LeagueExtensions.GetDayTranslationId(currentDayType.ToString()));

        daysDateText.SetDate(day.DayDate);
        // FocusOnLeagueDay updates only the rows visible at that moment, so a cell that scrolls
        // into view later has to get its selection here.
        ShowSelected(index == List.LastSelectedDay);
    }

    public void ShowSelected(bool isSelected)
    {
        cursor.SetActive(isSelected);
        dayNumberText.GetTMP().Color = isSelected ? Palette.Ink : Palette.Chalk;
        daysDateText.GetTMP().Color = isSelected ? Palette.SecondInk : Palette.SecondText;
    }

    /// <summary>
    /// The type goes along with the index because the adapter looks up a cup's round by type and
    /// uses the index as it is only for a league's day.
    /// </summary>
    protected override void OnCreated() => interactionButton.AddListener(() => List.FocusOnLeagueDay(itemIndex, currentDayType));

    /// <summary>In right-to-left languages the whole strip is mirrored, so its texts must be mirrored again.</summary>
    static void FlipBack(Node cell, params Node[] texts)
    {
        foreach (var text in texts)
            RightToLeftMirror.Flip(text);
        cell.Add<RightToLeftMirror>();
    }
}
