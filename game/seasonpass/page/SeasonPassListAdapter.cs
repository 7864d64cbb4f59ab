using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>The list of ranks, the highest first. Its events connect the page with the rows.</summary>
public sealed class SeasonPassListAdapter : GenericListAdapter
{
    /// <summary>Raised with a row's index and the height that the track has reached above that row's bottom edge.</summary>
    public Action<int, float>? OnBarFilled { get; set; }

    public Action? OnRankUp { get; set; }

    /// <summary>Raised during the rank-up sequence, each time a row's lower bar has stopped.</summary>
    public Action? OnRankUpBarEnded { get; set; }

    public event Action? OnPlayerLevelUp;

    IEnumerable<SeasonPassData> Ranks => Data?.OfType<SeasonPassData>() ?? [];

    /// <summary>Null outside the list.</summary>
    public SeasonPassData? RankAt(int index) => index >= 0 && index < Data?.Count ? Data[index] as SeasonPassData : null;

    /// <summary>Null if the row is not visible.</summary>
    public UISeasonPassItem? RowAt(int index) => VisibleRow(index)?.Root.Get<UISeasonPassItem>();

    public void OnPlayerBecomesPremium()
    {
        foreach (var rank in Ranks)
            rank.UpdateDataStatus();
    }

    /// <summary>Updates the experience prizes after a level-up.</summary>
    public void RefreshPrizeData()
    {
        foreach (var rank in Ranks)
            rank.UpdateRewardValues();
        OnPlayerLevelUp?.Invoke();
    }

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        holder.Root.Get<UISeasonPassItem>()?.SetListReference(this);
        base.UpdateViewsHolder(holder);
    }
}
