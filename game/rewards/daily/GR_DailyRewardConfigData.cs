namespace Gridora.Rewards;

/// <summary>One day of the calendar, as configured. The amounts that are shown come from the server.</summary>
/// <param name="IsCombo">For each prize: whether its built-in picture is the pile instead of the single pin.</param>
/// <param name="BundleNames">For each prize: the bundle with its picture. A prize without one has a built-in picture.</param>
public sealed record GR_DailyRewardConfigData(
    int SetId,
    int Slot,
    bool IsSpecial,
    bool IsExclusive,
    string PushNotificationMessageId,
    IReadOnlyList<bool> IsCombo,
    IReadOnlyList<GR_DailyRewardsProductData> Rewards,
    IReadOnlyList<string> BundleNames);
