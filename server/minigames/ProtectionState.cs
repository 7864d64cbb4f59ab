namespace Gridora.Server;

[StoredAs("Protection")]
sealed class ProtectionState : PlayerState
{
    /// <summary>Throws that have scored on the player since the last protection.</summary>
    public int Hits { get; set; }

    public DateTimeOffset Until { get; set; }
}
