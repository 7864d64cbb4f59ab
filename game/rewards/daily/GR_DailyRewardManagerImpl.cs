using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>The calendar's sets and the player's status in them. The server owns the status and decides what a claim pays.</summary>
public sealed class GR_DailyRewardManagerImpl
{
    float baseTime = -1;

    public event Action<GR_DailyRewardsStatus, IReadOnlyList<GR_DailyRewardConfigData>>? OnDailyRewardsStateResponseReceived;

    public event Action<DailyRewardClaimResponse>? OnDailyRewardsClaimResponseReceived;

    /// <summary>The server refused a request of either kind.</summary>
    public event Action? OnDailyRewardsReceiveFailure;

    /// <summary>The days of each set, in the order of the sheet.</summary>
    public IReadOnlyDictionary<int, List<GR_DailyRewardConfigData>> ConfigDataDict { get; private set; } = new Dictionary<int, List<GR_DailyRewardConfigData>>();

    /// <summary>The last status whose set is configured. A claim does not change it.</summary>
    public GR_DailyRewardsStatus? CurrentStatus { get; private set; }

    public IReadOnlyList<GR_DailyRewardConfigData> CurrentConfigDataList { get; private set; } = [];

    public bool StatusReceived { get; private set; }

    /// <summary>Whether a day has been unlocked since the last status.</summary>
    public bool IsOutdated => CurrentStatus is { } status && GetTimeFromStatusReceivedTime() > (status.IsClaimable ? status.GeneralTimer : status.Cooldown);

    public static GR_DailyRewardsStatus ConvertDailyRewardsStateResponse(DailyRewardState state) =>
        new((int)state.Set, (int)state.Step, state.Cooldown, state.GeneralTimer, ConvertPrizeList(state.Prizes));

    public static List<GR_DailyRewardsProductData> ConvertPrizeList(IEnumerable<DailyRewardState.Types.Prize> prizes) =>
        [.. prizes.Select(prize => new GR_DailyRewardsProductData((int)prize.Step, prize.ProductId, (int)prize.Quantity))];

    public void SetRewardConfigDataDict(IReadOnlyDictionary<int, List<GR_DailyRewardConfigData>> sets) => ConfigDataDict = sets;

    /// <summary>When the last status was applied, in seconds since the program started.</summary>
    public float GetBaseTime() => baseTime;

    public float GetTimeFromStatusReceivedTime() => Utils.General.NativeRealtimeSinceStartup - baseTime;

    public void SendDailyRewardsStateUpdateRequest() => Network.GetMessage<DailyRewardsMessage>()?.Send(DailyRewardRequest.Types.Type.Get);

    public void SendDailyRewardsClaimRequest() => Network.GetMessage<DailyRewardsMessage>()?.Send(DailyRewardRequest.Types.Type.Claim);

    /// <summary>A status whose set is not configured raises no event.</summary>
    public void ReceiveDailyRewardsStateResponse(DailyRewardState state)
    {
        (baseTime, StatusReceived) = (Utils.General.NativeRealtimeSinceStartup, true);
        var status = ConvertDailyRewardsStateResponse(state);
        if (!ConfigDataDict.TryGetValue(status.SetId, out var rows))
            return;
        (CurrentStatus, CurrentConfigDataList) = (status, rows);
        OnDailyRewardsStateResponseReceived?.Invoke(status, rows);
    }

    /// <param name="claim">Null for a refusal.</param>
    public void ReceiveDailyRewardsClaimResponse(DailyRewardClaimResponse? claim)
    {
        if (claim is null)
        {
            Guarded.Raise(OnDailyRewardsReceiveFailure);
            return;
        }

        Guarded.Raise(OnDailyRewardsClaimResponseReceived, claim);
        if (CurrentStatus is { } status && claim.State is { } state)
            GR_Analytics.Instance?.OnDailyRewardsClaim(status, ConvertPrizeList(state.Prizes));
    }
}
