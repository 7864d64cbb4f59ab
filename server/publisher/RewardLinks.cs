using System.Globalization;
using Varnu.Lobby;

namespace Gridora.Server;

[StoredAs("ClaimedLinks")]
sealed class ClaimedLinks : PlayerState
{
    public List<string> Tokens { get; set; } = [];
}

/// <summary>Pays the reward of each token in the "linkRewards" sheet once per player.</summary>
static class RewardLinks
{
    public sealed record Reply(int Code, Goods Data);

    public sealed record Goods(string Value);

    const int Granted = 0;
    const int AlreadyClaimed = 1500;
    const int Expired = 1501;

    /// <summary>The request carries no credentials, so only a player who is logged in, and receives the push, is paid.</summary>
    public static Reply Grant(World world, string token, string playerId)
    {
        if (!world.Online.ContainsKey(playerId) || world.Content.Find("linkRewards", "token", token) is not { } link)
            return new(Expired, new(""));

        var (player, product) = (world.Records.Get<Player>(playerId), link.Text("product"));
        var claimed = world.StateOf<ClaimedLinks>(player).Tokens;
        if (claimed.Contains(token))
            return new(AlreadyClaimed, new(product));
        if (DateTimeOffset.TryParse(link.Text("endDate"), CultureInfo.InvariantCulture, out var end) && end < world.Now)
            return new(Expired, new(product));

        claimed.Add(token);
        var goods = Wallet.Change(world, player, (product, link.Int("amount")));
        world.Send(playerId, new() { UserReward = new() { Context = UserReward.Types.Context.Corvane, WalletUpdates = goods } });
        return new(Granted, new(product));
    }
}
