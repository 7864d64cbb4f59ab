namespace Gridora.Server;

/// <summary>Placeholder: players have no friends list and no referral rewards.</summary>
sealed class FriendsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.FriendsRequest, new() { FriendsResponse = new() });
        registry.ConstantReply(RequestType.FriendsTrackRequest,
            new() { FriendsTrackResponse = new() { Response = new() { TrackState = new() } } });
        registry.ConstantReply(RequestType.FriendsTrackClaimRequest,
            new() { FriendsTrackClaimResponse = new() { Failure = FriendsTrackClaimResponse.Types.FTFailure.NotEligible } });
        registry.Ignore(RequestType.FacebookReferralInviteList);
        registry.Ignore(RequestType.GenericReferrer);
    }
}
