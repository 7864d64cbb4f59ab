namespace Gridora.Bundles;

/// <summary>An operation that a worker has started.</summary>
/// <param name="ElectedCandidate">The bundle chosen by priority.</param>
/// <param name="OperationalCandidate">The bundle operated on: the elected one, or a dependency that has to be handled first.</param>
sealed record WorkerOngoingOperation(Operation Operation, AssetBundleState ElectedCandidate, AssetBundleState OperationalCandidate)
{
    public bool Ongoing { get; set; } = true;

    public BundlePriority Priority { get; } = BundlePriority.Max(ElectedCandidate.VisiblePriority, OperationalCandidate.VisiblePriority);
}
