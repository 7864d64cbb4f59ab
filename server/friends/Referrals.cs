using System.Buffers.Text;
using System.Text;

namespace Gridora.Server;

/// <summary>Credits a player for bringing in a new one, by an invitation link or by a request on the social network.</summary>
static class Referrals
{
    /// <summary>The label of an invitation link is the sender's id in Base64.</summary>
    public static Player? SenderOf(World world, string label) =>
        Base64.IsValid(label) ? world.Records.Find<Player>(Encoding.UTF8.GetString(Convert.FromBase64String(label))) : null;

    public static void OnLink(Caller caller, string label) => Refer(caller.World, SenderOf(caller.World, label), caller.Player);

    public static void OnAppRequests(Caller caller, IEnumerable<string> ids)
    {
        foreach (var id in ids)
            Refer(caller.World, SocialNetwork.TakeInvite(caller.World, id), caller.Player);
    }

    /// <summary>A player counts once, for one referrer, and only before the first level-up.</summary>
    static void Refer(World world, Player? referrer, Player newcomer)
    {
        if (referrer == null || referrer == newcomer || newcomer.Level > 1)
            return;

        var (state, referrerState) = (world.StateOf<FriendsState>(newcomer), world.StateOf<FriendsState>(referrer));
        if (state.ReferrerId != null || referrerState.ReferrerId == newcomer.Id)
            return;

        state.ReferrerId = referrer.Id;
        Friends.Connect(world, referrer, newcomer);
        if (referrerState.RewardedReferrals < world.Content.General.Int("inviteRewardCap", 0))
        {
            referrerState.RewardedReferrals++;
            InboxBonuses.GiveReferralBonus(world, referrer, newcomer);
        }

        FriendsTrack.AddFriend(world, referrer, newcomer);
    }
}
