/*
 * Fills the list of ranks, places the points tag and plays the rank-up and gold-pass sequences.
 * Rows report the height of their bar through OnBarFilled, which moves the tag. PlayRankUp blocks
 * input and fills the bars; the end of the bar activates the rank celebration, whose own end lifts
 * the block.
 */
using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.SeasonPass;

// The list of ranks and the two sequences that play on it.
public sealed partial class UISeasonPassPage
{
    public UISeasonPassAnimEvent passUnlockAnim = null!;
    public UISeasonPassAnimEvent rankUnlockAnim = null!;
    public Node inputBlocker = null!;

    void BuildList()
    {
        // Hidden until a row reports its bar height, because the tag has no place before that.
        seasonPointTag.Node.SetActive(false);
        seasonPointTag.text.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)Season.GetActualProgressionPointsClamped());
        // Highest rank first, so index - 1 is the next higher rank.
        listAdapter.Initialize(Season.Ranks.Values.OrderByDescending(rank => rank.Rank).Select(rank => new SeasonPassData(rank)));
        ScrollToRow(IndexOf(Season.ShownRank - 1));
    }

    /// <summary>The last row for a rank that does not exist.</summary>
    int IndexOf(int rank) => Enumerable.Range(0, listAdapter.ItemCount).FirstOrDefault(index => listAdapter.RankAt(index)?.Rank == rank, listAdapter.ItemCount - 1);

    void ScrollToRow(int index) => listAdapter.ScrollTo(index, 0.5f, 0.5f);

    void BlockInput(bool block)
    {
        listAdapter.DragEnabled = !block;
        inputBlocker.SetActive(block);
    }

    void OnBarFilled(int index, float height)
    {
        if (listAdapter.RowAt(index) is not { } row || listAdapter.RankAt(index) is not { } rank)
            return;
        var points = Season.GetActualProgressionPointsClamped();
        // At rank 1 with a threshold of 100, 40 points show the tag to a pass owner but not to
        // others.
        if (rank.Rank == 1 && (Season.IsPremiumUser ? points == 0 : points < rank.Points))
            seasonPointTag.Node.SetActive(false);
        else
            seasonPointTag.Follow(row, height, coversMarker: points == rank.Points);
    }

    IEnumerator PlayRankUp()
    {
        var index = IndexOf(Season.ShownRank);
        yield return Wait.Until(() => UIWrapper.CurrentPopup is null);
        ScrollToRow(index);
        // The rows that have come into view place the points tag at the end of the frame.
        yield return null;
        listAdapter.OnRankUp?.Invoke();
        // Input is blocked below with no yield in between, so OnSeasonStatusChanged never finds
        // both guards down and refreshes the rows during the sequence.
        Season.RankUp = false;
        if (listAdapter.RowAt(index) is not { } row || listAdapter.RankAt(index) is not { } reached)
            yield break;

        // The rank-unlock animation lifts the block at its end.
        BlockInput(true);
        // Each gap is split between two rows. With thresholds 300 and 500 and 450 points, half is
        // 100 and leftover 150: the upper bar gets 1.5, then the lower bar of the row above gets
        // 0.5. The highest rank has no row above, so half is 0 and only its lower bar fills.
        var half = ((listAdapter.RankAt(index - 1) ?? reached).Points - reached.Points) / 2f;
        var leftover = Season.GetActualProgressionPointsClamped() - reached.Points;
        var fillUpper = leftover > 0 && half > 0;
        yield return row.seasonItemFeedbacks.FillCoroutine(fillUpper, fillUpper ? leftover / half : 1);
        if (fillUpper && leftover > half && listAdapter.RowAt(index - 1) is { } above)
            yield return above.seasonItemFeedbacks.FillCoroutine(false, (leftover - half) / half);
    }

    void OnPlayerBecomePremium()
    {
        // Updated first, so that a status change does not take the pass for a new season state and
        // rebuild the list.
        shown.IsPremiumUser = true;
        listAdapter.OnPlayerBecomesPremium();
        ShowIncentive();
        StartRoutine(PlayGoldUnlock());
    }

    IEnumerator PlayGoldUnlock()
    {
        yield return Wait.Until(() => UIWrapper.CurrentPopup is null);
        passUnlockAnim.Node.SetActive(true);
    }
}
