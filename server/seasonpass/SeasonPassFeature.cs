namespace Gridora.Server;

/// <summary>Placeholder: the season pass has no rewards.</summary>
sealed class SeasonPassFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.SeasonTrackRequest, new() { SeasonTrackResponse = new() { Response = new() } });
        registry.ConstantReply(RequestType.SeasonTrackClaimRequest,
            new() { SeasonTrackClaimResponse = new() { Failure = STFailure.NotEligible } });
    }
}
