using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The sections of the home page's list, from top to bottom.</summary>
public enum HomePlace
{
    CurrentTraining,
    ClosedTrainings,
    TrainingRewards,

    /// <summary>The live match comes first, so that it is visible without scrolling.</summary>
    ComingMatches,

    /// <summary>The row that opens the friends popup.</summary>
    Friends,
    EndedMatches,

    /// <summary>Matches of this session that are no longer listed, but still have a reward.</summary>
    RuntimeRewards,

    /// <summary>Earlier matches that still have a reward.</summary>
    MatchResults,
}

/// <summary>
/// The registry of the home page's rows. Each feature registers a row source for its sections; a section without a source stays
/// empty.
/// </summary>
public static class HomeRows
{
    static readonly SortedList<HomePlace, Func<IEnumerable<IListItemData>>> sources = [];

    static HomeRows() => Statics.OnReset(sources.Clear);

    /// <summary>Registers a section's row source, which is called each time the page is shown or refreshed.</summary>
    public static void Register(HomePlace place, Func<IEnumerable<IListItemData>> rows) => sources[place] = rows;

    public static void Unregister(HomePlace place) => sources.Remove(place);

    /// <summary>Collects the current rows. Returns an empty list if there are only closed trainings, the friends row and ended matches.</summary>
    internal static List<IListItemData> Collect()
    {
        var all = new List<IListItemData>();
        var hasContent = false;
        foreach (var (place, rows) in sources)
        {
            var before = all.Count;
            all.AddRange(rows());
            hasContent |= all.Count > before && place is not (HomePlace.ClosedTrainings or HomePlace.Friends or HomePlace.EndedMatches);
        }

        return hasContent ? all : [];
    }
}
