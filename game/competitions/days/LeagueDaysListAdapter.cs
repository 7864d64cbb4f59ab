using Gridora.Engine;
using Gridora.Ui;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>The horizontal strip of a league's days or a cup's rounds, one of which is focused.</summary>
public sealed class LeagueDaysListAdapter : GenericListAdapter
{
    internal const float Height = 160;
    const float FocusSeconds = 0.2f;

    public event Action<int, DayType>? OnLeagueDaySelected;

    /// <summary>The index of the focused day, or -1.</summary>
    public int LastSelectedDay { get; private set; } = -1;

    public static LeagueDaysListAdapter Build(Node parent, float y)
    {
        var area = parent.At(28, y, PopupFrame.Width - 56, Height, "Days");
        var strip = area.Fill(name: "List").List<LeagueDaysListAdapter>(8, new Margins(4, 4, 4, 24));
        // A list has no right-to-left order of its own. Its cells flip their texts back.
        RightToLeftMirror.Flip(strip.Node);
        area.Add<RightToLeftMirror>();
        strip.Settings.Horizontal = true;
        strip.Rows<LeagueDayData>(LeagueDayItem.Cell).Rows<ExtraItemData>(LeagueDayItem.Placeholder);
        return strip;
    }

    /// <summary>A league's day is found by its index, a cup's round by its type.</summary>
    public void FocusOnLeagueDay(int index, DayType type)
    {
        if (type != DayType.League && Data?.ToList().FindIndex(item => item is LeagueDayData day && day.LeagueDayType == type) is >= 0 and var round)
            index = round;
        SmoothScrollTo(index, FocusSeconds, 0.5f, 0.5f, replace: true);
        LastSelectedDay = index;
        foreach (var row in VisibleRows)
            row.Root.Get<LeagueDayItem>()?.ShowSelected(row.ItemIndex == index);
        OnLeagueDaySelected?.Invoke(index, type);
    }

    public void ResetLastSelectedDay() => LastSelectedDay = -1;
}
