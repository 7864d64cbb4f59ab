namespace Gridora.Server;

/// <summary>Placeholder: players have no friends list and no referral rewards.</summary>
sealed class FriendsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.ConstantReply(RequestType.FriendsRequest, new() { FriendsResponse = new() });
        registry.Ignore(RequestType.FacebookReferralInviteList);
        registry.Ignore(RequestType.GenericReferrer);
    }
}
