/*
 * Holds each player's uncollected rewards in player.Rewards, oldest first. Put appends a reward
 * and announces it; List and Collect answer the client's requests. A reward leaves the list only
 * through Pay, whether the player collects it or the list overflows. Pay sends season points out
 * as an event and puts all other goods into the wallet.
 */
using Kind = Gridora.GetUncollectedRewardsRequest.Types.Type;

namespace Gridora.Server;

/// <summary>Stores each player's rewards until they are collected.</summary>
static class RewardBox
{
    /// <summary>The client fetches them all in one message, which has to fit in a frame.</summary>
    const int Capacity = 30;

    public static void Put(World world, Player player, Reward reward)
    {
        // Replaces any id the reward came with, and has to precede the Send, because the client
        // names this id when it collects.
        reward.Id = world.Random.NextId();
        player.Rewards.Add(reward);
        world.Send(player.Id, new() { NewRewardUpdate = reward });
        if (player.Rewards.Count <= Capacity)
            return;

        // The oldest reward is paid as if it had been collected, so that the client stops offering it.
        var oldest = player.Rewards[0];
        world.Send(player.Id, new() { CollectRewardResponse = new() { RewardId = oldest.Id, WalletUpdates = Pay(world, player, oldest) } });
    }

    public static void List(Caller caller, GetUncollectedRewardsRequest request)
    {
        // A filter not listed here becomes None, which matches only rewards without content, so
        // the reply lists no reward of a known kind.
        var kind = request.FilterBy switch
        {
            Kind.Match => Reward.RewardOneofCase.Match,
            Kind.League => Reward.RewardOneofCase.League,
            Kind.Career => Reward.RewardOneofCase.Career,
            Kind.Cup => Reward.RewardOneofCase.Cup,
            Kind.Training => Reward.RewardOneofCase.Training,
            _ => Reward.RewardOneofCase.None,
        };
        caller.Reply(new()
        {
            GetUncollectedRewardsResponse = new() { Rewards = { caller.Player.Rewards.Where(reward => reward.RewardCase == kind) } },
        });
    }

    public static void Collect(Caller caller, CollectRewardRequest request)
    {
        var response = new CollectRewardResponse { RewardId = request.RewardId };
        // Pay takes the reward off the list, so a repeated request for the same id finds nothing
        // and is answered with Failure.
        if (caller.Player.Rewards.Find(reward => reward.Id == request.RewardId) is { } reward)
            response.WalletUpdates = Pay(caller.World, caller.Player, reward);
        else
            response.Result = CollectRewardResponse.Types.Result.Failure;
        caller.Reply(new() { CollectRewardResponse = response });
    }

    /// <summary>The matches for which the player has a reward.</summary>
    public static IEnumerable<string> MatchesOf(Player player) =>
        player.Rewards.Select(reward => reward.Match?.Match?.Id ?? reward.Cup?.MatchId).OfType<string>();

    static Varnu.Lobby.WalletUpdates Pay(World world, Player player, Reward reward)
    {
        player.Rewards.Remove(reward);
        // A lookup gives an empty group for a missing key, so a reward without season points sums
        // to 0 and raises no event.
        var goods = Goods(reward).ToLookup(good => good.Product == SeasonPoints.Product);
        if (goods[true].Sum(good => good.Amount) is > 0 and var points)
            world.Raise(new SeasonPointsCollected(player, reward.Match?.SeasonId ?? reward.Training?.SeasonId ?? "", points));
        return Wallet.Change(world, player, [.. goods[false]]);
    }

    static IEnumerable<(string Product, int Amount)> Goods(Reward reward)
    {
        // Match lines wrap their resource together with a type, so they are unwrapped here; the
        // other kinds hold plain resources.
        IEnumerable<RewardResource> lines = reward.RewardCase switch
        {
            Reward.RewardOneofCase.Match => reward.Match.Rewards.Select(line => line.Resource),
            Reward.RewardOneofCase.League => reward.League.Rewards,
            Reward.RewardOneofCase.Career => reward.Career.Rewards,
            Reward.RewardOneofCase.Cup => reward.Cup.Rewards,
            Reward.RewardOneofCase.Training => reward.Training.Rewards,
            _ => [],
        };
        return lines.Select(line => (line.ProductId, (int)line.Amount));
    }
}
