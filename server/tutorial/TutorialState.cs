namespace Gridora.Server;

/// <summary>Exists only for accounts that were created with the tutorial switched on.</summary>
[StoredAs("Tutorial")]
sealed class TutorialState : PlayerState
{
    public bool IsRunning { get; set; }

    public int GiftsSent { get; set; }

    /// <summary>The client hides the energy multiplier for this many real spins.</summary>
    public int SpinsUntilMultiplier { get; set; }
}
