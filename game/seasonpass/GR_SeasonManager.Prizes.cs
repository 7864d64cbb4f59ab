using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.SeasonPass;

// Points, ranks and their prizes.
public sealed partial class GR_SeasonManager
{
    const float ClaimTimeout = 10;

    /// <summary>The status that each prize had when it was last shown.</summary>
    readonly Dictionary<(int Rank, bool IsFree), ItemDataStatus> rowsItemDataState = [];

    List<ClaimedPrize> claimedPrizes = [];

    /// <summary>Null until the reply to the last claim has arrived.</summary>
    bool? claimPrizeSuccess;

    public event Action? OnSeasonPointsAdded;

    public event Action? OnSeasonRankUpgraded;

    public event Action<ClaimedPrize>? OnSeasonPrizeClaimed;

    /// <summary>Raised when a claim was refused, or got no reply in time.</summary>
    public event Action? OnClaimPrizeFailed;

    public ProgressionData ActualProgressionData { get; private set; }

    public int MaxRank { get; private set; }

    /// <summary>A rank was gained and the season pass page has not shown it yet.</summary>
    public bool RankUp { get; set; }

    /// <summary>The player's rank as the page shows it: one lower until the rank-up has played.</summary>
    public int ShownRank => ActualProgressionData.Rank - (RankUp ? 1 : 0);

    /// <summary>The points of the last <see cref="OnSeasonPoints"/> call; 0 if the season was already completed.</summary>
    public int SeasonPointsWon { get; private set; }

    /// <summary>Whether the banner announces rewards that the player has not looked at.</summary>
    public bool NewRewards { get; private set; }

    /// <summary>The match that receives the yards of the next claim.</summary>
    public string TargetMatchForProgression { get; set; } = "";

    public bool SeasonCompleted => ActualProgressionData.Rank > Ranks.Count;

    /// <summary>The ranks whose prizes wait to be claimed, from the lowest.</summary>
    public IEnumerable<SeasonPassData> ClaimableRanks =>
        Ranks.Values.OrderBy(row => row.Rank).Select(row => new SeasonPassData(row)).Where(rank => rank.Shown.ItemStatus == ItemDataStatus.CLAIMABLE);

    string NewRewardsKey => $"NewRewards{SeasonId}{PlayerData.UserInfo.UserId}";

    public int GetSeasonMaxPoints() => Ranks.Count == MaxRank ? Ranks.GetValueOrDefault(MaxRank)?.Points ?? 0 : 0;

    public int GetActualProgressionPointsClamped() => Math.Max(0, Math.Min(ActualProgressionData.Points, GetSeasonMaxPoints()));

    public ItemDataStatus GetItemStatus(int itemRank, PrizeType type) =>
        type != PrizeType.FREE && !IsPremiumUser ? ItemDataStatus.LOCKED
        : IsPrizeAlreadyClaimed(itemRank, type) ? ItemDataStatus.CLAIMED
        : itemRank >= ActualProgressionData.Rank ? ItemDataStatus.UNCLAIMABLE
        : ItemDataStatus.CLAIMABLE;

    public bool IsPrizeClaimable(int itemRank, PrizeType type) => GetItemStatus(itemRank, type) == ItemDataStatus.CLAIMABLE;

    public bool IsPrizeAlreadyClaimed(int itemRank, PrizeType type) => claimedPrizes.Contains(new(itemRank, type));

    public bool GetPreviousItemStatus(int itemRank, PrizeType type, out ItemDataStatus status) =>
        rowsItemDataState.TryGetValue((itemRank, type == PrizeType.FREE), out status);

    public void SyncPreviousItemStatus(int itemRank, PrizeType type, ItemDataStatus status)
    {
        if (GetPreviousItemStatus(itemRank, type, out _))
            rowsItemDataState[(itemRank, type == PrizeType.FREE)] = status;
    }

    public int GetNumberOfClaimablePrizes() => ClaimableRanks.Count();

    /// <summary>The totals of one track over all ranks. Level-ups are counted in levels.</summary>
    public Dictionary<Product, int> GetStackedSPPrizes(PrizeType prizeType)
    {
        var cap = (int)PlayerData.UserSkill.MaxExperience;
        return Ranks.Values.SelectMany(row => new SeasonPassData(row).Track(prizeType).PrizeData)
            .GroupBy(prize => prize.Id.ConvertToProduct())
            .ToDictionary(goods => goods.Key, goods => goods.Sum(prize => goods.Key != Product.Level ? prize.Amount : cap == 0 ? 0 : prize.Amount / cap));
    }

    /// <summary>Adds the points of a collected reward. The next status replaces the total with the server's.</summary>
    public void OnSeasonPoints(int pointsToAdd)
    {
        SeasonPointsWon = SeasonCompleted ? 0 : pointsToAdd;
        if (State is SeasonState.INACTIVE or SeasonState.COMINGSOON)
            return;
        var rank = ActualProgressionData.Rank;
        ActualProgressionData = PointsToProgressionData(ActualProgressionData.Points + pointsToAdd);
        if (ActualProgressionData.Rank > rank)
            OnSeasonRankUp();
        Guarded.Raise(OnSeasonPointsAdded);
    }

    public void SetNewRewardsBool(bool value)
    {
        NewRewards = value;
        PlayerPrefWrapper.SaveSharedInt(NewRewardsKey, value ? 1 : 0);
    }

    /// <summary>The outcome is raised as <see cref="OnSeasonPrizeClaimed"/> or <see cref="OnClaimPrizeFailed"/>.</summary>
    public void SendClaimPrizeRequest(int itemRank, PrizeType type) => StartRoutine(Claim(new(itemRank, type)));

    ProgressionData PointsToProgressionData(int points) => ProgressionData.Of(points, Ranks.Values);

    void OnSeasonRankUp()
    {
        RankUp = true;
        // The rank just passed keeps its old status, because the page animates the change.
        UpdateRowsItemDataState(belowRank: ActualProgressionData.Rank - 1);
        SetNewRewardsBool(true);
        Guarded.Raise(OnSeasonRankUpgraded);
    }

    void UpdateRowsItemDataState(int belowRank)
    {
        foreach (var rank in Ranks.Keys.Where(rank => rank < belowRank))
        {
            rowsItemDataState[(rank, true)] = GetItemStatus(rank, PrizeType.FREE);
            rowsItemDataState[(rank, false)] = GetItemStatus(rank, PrizeType.PREMIUM1);
        }
    }

    void ReadNewRewards()
    {
        var stored = PlayerPrefWrapper.GetSharedInt(NewRewardsKey);
        if (stored == -1)
            SetNewRewardsBool(ActualProgressionData.Rank < 3);
        else
            NewRewards = stored > 0;
    }

    IEnumerator Claim(ClaimedPrize prize)
    {
        claimPrizeSuccess = null;
        Network.GetMessage<SeasonTrackClaimMessage>()?.Send(
            prize.PrizeType == PrizeType.FREE ? STType.Free : STType.Premium, (uint)prize.Rank, TargetMatchForProgression);
        var start = TimeManager.Time;
        while (claimPrizeSuccess is null && TimeManager.Time - start < ClaimTimeout)
            yield return null;
        if (claimPrizeSuccess != true)
        {
            Guarded.Raise(OnClaimPrizeFailed);
            yield break;
        }

        claimedPrizes.Add(prize);
        Guarded.Raise(OnSeasonPrizeClaimed, prize);
    }

    /// <summary>The reply's wallet changes are applied by the player data.</summary>
    void OnClaimReplyReceived(FromServer message)
    {
        var response = message.SeasonTrackClaimResponse.Response;
        claimPrizeSuccess = response is not null;
        if (response is not { SeasonStates.Count: > 0 })
            return;
        var status = SeasonStatusServerData.Choose(response.SeasonStates);
        if (status.ID.Length == 0 || Reader.Seasons.ContainsKey(status.ID))
            OnSeasonStatusReceived(status);
    }
}
