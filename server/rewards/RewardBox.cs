using Google.Protobuf;
using Kind = Gridora.GetUncollectedRewardsRequest.Types.Type;

namespace Gridora.Server;

/// <summary>Keeps each player's rewards until they are collected, once.</summary>
static class RewardBox
{
    public static void Put(World world, Player player, Reward reward)
    {
        reward.Id = Guid.NewGuid().ToString();
        player.Rewards[reward.Id] = reward.ToByteArray();
        world.Send(player.Id, new() { NewRewardUpdate = reward });
    }

    public static void List(Caller caller, GetUncollectedRewardsRequest request)
    {
        var kind = request.FilterBy switch
        {
            Kind.Match => Reward.RewardOneofCase.Match,
            Kind.League => Reward.RewardOneofCase.League,
            Kind.Career => Reward.RewardOneofCase.Career,
            Kind.Cup => Reward.RewardOneofCase.Cup,
            Kind.Training => Reward.RewardOneofCase.Training,
            _ => Reward.RewardOneofCase.None,
        };
        var rewards = caller.Player.Rewards.Values.Select(Reward.Parser.ParseFrom).Where(reward => reward.RewardCase == kind);
        caller.Reply(new() { GetUncollectedRewardsResponse = new() { Rewards = { rewards } } });
    }

    public static void Collect(Caller caller, CollectRewardRequest request)
    {
        var response = new CollectRewardResponse { RewardId = request.RewardId };
        if (caller.Player.Rewards.Remove(request.RewardId, out var reward))
            response.WalletUpdates = Wallet.Change(caller.World, caller.Player, [.. Goods(Reward.Parser.ParseFrom(reward))]);
        else
            response.Result = CollectRewardResponse.Types.Result.Failure;
        caller.Reply(new() { CollectRewardResponse = response });
    }

    static IEnumerable<(string Product, int Amount)> Goods(Reward reward)
    {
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
