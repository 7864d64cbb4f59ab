namespace Gridora.Server;

/// <summary>
/// Bots' turns in a match. They are not queued as jobs: a match replays them when it catches up, so an unwatched match
/// costs nothing per tick.
/// </summary>
static class BotPlay
{
    /// <summary>Takes all turns of a play that are due, each at its own time.</summary>
    public static void CatchUp(World world, Match match, Play play, DateTimeOffset start)
    {
        for (; play.NextRun < match.PlaySeconds && start.AddSeconds(play.NextRun) <= world.Now; play.NextRun += world.Random.Next(1, 4))
            world.Replay(start.AddSeconds(play.NextRun), () => TakeTurn(world, match, play));
    }

    static void TakeTurn(World world, Match match, Play play)
    {
        if (ChoosePlayer(world, match, play) is { IsBot: true } bot)
            BotSpins.Spin(world, bot, match, play);
    }

    /// <summary>Mostly an owner, sometimes any member. A turn that falls to a human is skipped: that share is theirs to play.</summary>
    static Player? ChoosePlayer(World world, Match match, Play play)
    {
        List<Player> Available(IEnumerable<string> ids) =>
            [.. ids.Select(world.Records.Get<Player>).Where(player => !player.IsBot || BotHours.IsAwake(player, world.Now))];

        // A side has every other second, so no bot spins faster than a person can.
        var home = play.NextRun % BotSpins.ShortestPause == 0;
        var members = world.Records.Get<Club>(match.Fixture.ClubId(home)).Members;
        var players = Available(play.Of(home).Runners.Where(runner => runner.IsOwner).Select(runner => runner.Id).Where(members.Contains));
        if (players.Count == 0 || world.Random.Next(4) == 0)
            players = Available(members);
        return players.Count == 0 ? null : world.Random.Pick(players);
    }
}
