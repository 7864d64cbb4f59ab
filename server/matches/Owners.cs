namespace Gridora.Server;

/// <summary>Decides who owns which play. The owners change from play to play, and a human owns every other one.</summary>
static class Owners
{
    const int PerPlay = 3;

    /// <summary>After a change of members, deals the club's plays that have not begun again.</summary>
    public static void DealAgain(World world, Club club)
    {
        foreach (var match in world.Records.Where<Match>(match => !match.IsOver && match.Fixture.Involves(club.Id)))
        {
            var begun = Enumerable.Range(0, Match.PlayCount).Count(play => match.StartOf(play) <= world.Now);
            if (Deal(world, match, home: match.Fixture.Home == club.Id, begun))
                Followers.SendStatus(world, match);
        }
    }

    /// <summary>A former owner who has gained yards stays in the play as a supporter.</summary>
    /// <returns>Whether any play has other owners now.</returns>
    public static bool Deal(World world, Match match, bool home, int fromPlay)
    {
        var members = world.Records.Get<Club>(match.Fixture.ClubId(home)).Members.Select(world.Records.Get<Player>).ToList();
        var (humans, bots) = (members.FindAll(player => !player.IsBot), members.FindAll(player => player.IsBot));
        var hasChanged = false;
        for (var i = fromPlay; i < Match.PlayCount; i++)
        {
            var runners = match.Plays[i].Of(home).Runners;
            var owners = Choose(humans, bots, i, match.StartOf(i));
            if (owners.Select(owner => owner.Id).ToHashSet().SetEquals(runners.Where(runner => runner.IsOwner).Select(runner => runner.Id)))
                continue;

            hasChanged = true;
            runners.RemoveAll(runner => runner.Yards == 0);
            runners.ForEach(runner => runner.IsOwner = false);
            foreach (var owner in owners)
                if (runners.Find(runner => runner.Id == owner.Id) is { } runner)
                    runner.IsOwner = true;
                else
                    runners.Add(new() { Id = owner.Id, Name = owner.Name, Level = owner.Level, IsOwner = true });
        }
        return hasChanged;
    }

    /// <summary>
    /// Half of the humans are due in each play. Bots fill the other places, and without enough bots the remaining humans. Bots that
    /// will be awake come first, because owners stand in the field's front row even without yards.
    /// </summary>
    static List<Player> Choose(List<Player> humans, List<Player> bots, int play, DateTimeOffset start)
    {
        var due = humans.Where((_, i) => i % 2 == play % 2).ToList();
        var awake = bots.FindAll(bot => BotHours.IsAwake(bot, start));
        IEnumerable<Player> candidates = [.. Rotate(due, play / 2 * PerPlay), .. Rotate(awake, play * PerPlay), .. Rotate(bots, play * PerPlay), .. Rotate(humans, play)];
        return [.. candidates.Distinct().Take(PerPlay)];
    }

    static IEnumerable<Player> Rotate(List<Player> players, int by) => players.Select((_, i) => players[(by + i) % players.Count]);
}
