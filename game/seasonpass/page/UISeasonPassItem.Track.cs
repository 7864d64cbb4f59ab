using System.Collections;
using Gridora.Engine;

namespace Gridora.SeasonPass;

// The points between two thresholds fill the upper bar of the lower rank first, then the lower bar of the higher rank.
public sealed partial class UISeasonPassItem
{
    void SetupTrack()
    {
        var track = seasonItemFeedbacks;
        var (above, below) = (listAdapter.RankAt(scrollIndex - 1), listAdapter.RankAt(scrollIndex + 1));
        track.EnableTopBar(above is not null);
        track.SetExtendedBar(below is null);
        track.SetAsEmpty();

        var (points, threshold) = (Season.GetActualProgressionPointsClamped(), currentData!.Points);
        var isCurrent = currentData.Rank == Season.ShownRank - 1;
        if (currentData.Rank < Season.ShownRank - 1)
            track.SetAsFilled();
        else if (isCurrent && above is not null)
        {
            var fill = Share(points - threshold, (above.Points - threshold) / 2f);
            track.BarSetup(1, fill, showGlow: true);
            if (fill < 1)
                StartRoutine(DelayedOnBarFilled(onLowerBar: false));
        }
        else if (isCurrent || below is null)
        {
            // The highest rank once it is reached, or the lowest one before that.
            var fill = Share(points, threshold);
            track.BarSetup(fill, 0, showGlow: fill >= 1);
            if (isCurrent || fill < 1)
                StartRoutine(DelayedOnBarFilled(onLowerBar: true));
        }
        else if (isNext && (threshold - below.Points) / 2f is var half && points >= below.Points + half)
        {
            track.BarSetup(Share(points - below.Points - half, half), 0, showGlow: false);
            StartRoutine(DelayedOnBarFilled(onLowerBar: true));
        }
    }

    static float Share(float part, float whole) => part >= whole ? 1 : part / whole;

    /// <summary>Waits for the layout, because a new row has no height yet.</summary>
    IEnumerator DelayedOnBarFilled(bool onLowerBar)
    {
        yield return Wait.EndOfFrame;
        listAdapter.OnBarFilled?.Invoke(scrollIndex, onLowerBar ? seasonItemFeedbacks.LowerFillHeight : seasonItemFeedbacks.UpperFillHeight);
    }
}
