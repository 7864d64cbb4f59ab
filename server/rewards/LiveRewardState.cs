namespace Gridora.Server;

[StoredAs("LiveReward")]
sealed class LiveRewardState : PlayerState
{
    /// <summary>The last match day that was paid. Remembering only the match would pay again after each change of club.</summary>
    public string PaidDay { get; set; } = "";
}
