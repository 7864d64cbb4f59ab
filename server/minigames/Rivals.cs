namespace Gridora.Server;

static class Rivals
{
    /// <summary>The ids of the other side's members in a match, by default today's. Without one, those of another club of the division.</summary>
    public static List<string> Of(World world, Player player, Match? match = null)
    {
        var own = player.ClubId == null ? null : world.Records.Get<Club>(player.ClubId);
        match ??= Matches.TodaysOf(world, player.ClubId);
        if (match != null)
        {
            var opponent = world.Records.Find<Club>(match.Fixture.ClubId(home: match.Fixture.Home != player.ClubId));
            if (opponent is { Members.Count: > 0 })
                return opponent.Members;
        }

        var others = world.Records.Where<Club>(club => club.Id != player.ClubId && club.Members.Count > 0 && (own == null || club.Division == own.Division));
        return others.Count > 0 ? world.Random.Pick(others).Members : [];
    }
}
