using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>The bonuses for signing in with the social network and for referring a friend.</summary>
static class InboxBonuses
{
    /// <summary>Offers the rewards that the login page promises, once per account.</summary>
    public static void OfferSignInBonus(World world, Player player)
    {
        var state = world.StateOf<InboxState>(player);
        if (state.HasSignInBonus)
            return;

        state.HasSignInBonus = true;
        // The client shows the lines in reverse order.
        var lines = world.Content.Rows("facebook_login_rewards").Reverse()
            .Select(row => new SocialLoginBonus.Types.Bonus { ProductId = row.Text("product_id"), Quantity = (ulong)row.Int("quantity") });
        Inbox.Put(world, player, player, new() { SocialLoginBonus = new() { Bonus = { lines } } });
    }

    /// <summary>Pays at once, because the entry has no button.</summary>
    public static void GiveReferralBonus(World world, Player referrer, Player friend)
    {
        var settings = world.Content.General;
        var (product, amount) = (settings.Text("inviteRewardID"), settings.Int("inviteRewardQuantity"));
        world.Send(referrer.Id, new() { WalletUpdates = Wallet.Change(world, referrer, (product, amount)) });
        Inbox.Put(world, referrer, friend, new() { ReferralBonus = new() { ProductId = product, Delta = amount } });
    }

    public static void Collect(Caller caller, CollectNotificationRequest request)
    {
        var (world, player, id) = (caller.World, caller.Player, request.NotificationId);
        if (Inbox.Take(world, player, entry => entry.NotificationId == id && entry.SocialLoginBonus != null) is not { } taken)
        {
            var failure = Inbox.Find(player, id) == null ? CollectNotificationResponse.Types.Failure.InvalidId : CollectNotificationResponse.Types.Failure.InvalidType;
            caller.Reply(new() { CollectNotificationResponse = new() { Failure = failure } });
            return;
        }

        var updates = Wallet.Change(world, player, [.. taken.SocialLoginBonus.Bonus.Select(line => (line.ProductId, (int)line.Quantity))]);
        caller.Reply(new() { CollectNotificationResponse = new() { Success = new() { NotificationId = id, WalletUpdates = updates } } });
    }
}
