namespace Gridora.Server;

/// <summary>The changes behind the cheat routes. A method that returns false has changed nothing.</summary>
static class Cheats
{
    public static void SetTutorialPhase(World world, Player player, uint phase)
    {
        world.Records.Remove<TutorialState>(player.Id);
        Tutorial.Begin(world, player);
        player.TutorialPhase = phase;
    }

    public static List<object> Give(World world, Player player, string product, int amount)
    {
        var goods = Wallet.Change(world, player, (product, amount));
        world.Send(player.Id, new() { WalletUpdates = goods });
        return [.. goods.Updates.Select(update => new { product_id = update.ProductId, delta_amount = update.DeltaAmount, final_amount = update.FinalAmount })];
    }

    /// <summary>Replaces the humans' trainings. One that is more than a match day away would count as expired.</summary>
    public static bool ScheduleTraining(World world, IEnumerable<string> playerIds, int seconds)
    {
        if (seconds < 0 || seconds > world.Options.MatchDay.TotalSeconds)
            return false;
        foreach (var player in playerIds.Select(world.Records.Get<Player>).Where(player => !player.IsBot))
            Trainings.Schedule(world, player, world.Now.WholeSecond().AddSeconds(seconds));
        return true;
    }

    /// <summary>Makes the club's clients reload the competition.</summary>
    public static bool SendLeagueUpdate(World world, string leagueId)
    {
        foreach (var competition in Competition.All)
            if (world.Records.Where<Club>(club => competition.IdFor(club) == leagueId).FirstOrDefault() is { } club)
            {
                world.SendTeamEvent(club, new() { LeagueUpdate = new() { Id = leagueId, Name = competition.Name } });
                return true;
            }
        return false;
    }

    /// <summary>Gives the club the place of the cup's last seed. Possible until the cup's first day.</summary>
    public static bool Qualify(World world, Club club, string cupId)
    {
        if (cupId != Competition.Cup.Name && cupId != Competition.Cup.IdFor(club))
            return false;
        var cup = Cups.Of(world, club);
        if (cup.Entrants.Contains(club.Id))
            return true;
        if (Seasons.Now(world).Day >= Array.IndexOf(Season.Calendar, (Competition.Cup, 1)))
            return false;

        // A match that was prepared for a spectator still has the old entrant.
        foreach (var match in world.Records.Where<Match>(match => match.IsAhead && match.Fixture.Competition == Competition.Cup.Name
            && match.Fixture.Involves(cup.Entrants[^1])))
            world.Records.Remove<Match>(match.Id);
        cup.Entrants[^1] = club.Id;
        return SendLeagueUpdate(world, Competition.Cup.IdFor(club));
    }

    /// <summary>A division has a fixed size, so the new club takes the place and the bots of the last one without a human.</summary>
    public static bool CreateClub(World world, string name, string country, uint division)
    {
        if (division is < 1 or > Leagues.Divisions || country.Length != 2 || !country.All(char.IsAsciiLetter) || !Names.IsForClub(world, name))
            return false;
        var club = Leagues.Of(world, division).Ranked().Select(row => world.Records.Get<Club>(row.ClubId)).LastOrDefault(club => Clubs.HumanCount(world, club) == 0);
        if (club == null)
            return false;
        (club.Name, club.Country, club.Description, club.IsOpen, club.MinLevel) = (name, country.ToLowerInvariant(), "", true, 0);
        world.Raise(new ClubFounded(club));
        return true;
    }
}
