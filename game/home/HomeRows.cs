using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>Where rows stand on the home page, from the top.</summary>
public enum HomePlace
{
    /// <summary>What the tutorial puts first.</summary>
    Tutorial,
    CurrentTraining,
    ClosedTrainings,
    TrainingRewards,
    MatchResults,

    /// <summary>Matches that have already brought something while they were played.</summary>
    RuntimeRewards,

    /// <summary>The live one first: it must be in view without a touch.</summary>
    ComingMatches,
    EndedMatches,
}

/// <summary>
/// What the home page lists. Each subsystem says for its places which rows there are now; a place that nobody fills stays empty.
/// </summary>
public static class HomeRows
{
    static readonly SortedList<HomePlace, Func<IEnumerable<IListItemData>>> sources = [];

    static HomeRows() => Statics.OnReset(sources.Clear);

    /// <summary>Asked each time the page is shown or refreshed.</summary>
    public static void Fill(HomePlace place, Func<IEnumerable<IListItemData>> rows) => sources[place] = rows;

    public static void Leave(HomePlace place) => sources.Remove(place);

    /// <summary>All rows there are now. Old results alone are not worth a list: then there is none.</summary>
    internal static List<IListItemData> Collect()
    {
        var all = new List<IListItemData>();
        var hasContent = false;
        foreach (var (place, rows) in sources)
        {
            var before = all.Count;
            all.AddRange(rows());
            hasContent |= all.Count > before && place is not (HomePlace.ClosedTrainings or HomePlace.EndedMatches);
        }

        return hasContent ? all : [];
    }
}
