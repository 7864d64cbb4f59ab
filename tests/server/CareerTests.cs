/*
 * Tests the record of past seasons: histories of clubs, careers of players, trophies and
 * champions. A new world already has five played seasons and stands in season 6; the tests read
 * that past, have it rebuilt after a restart, add a result by hand or play a season to its end.
 * Histories and careers list the newest season first, which the indexes and the walk backwards
 * rely on.
 */
using Gridora.Server;

namespace Gridora.Tests.Server;

public class CareerTests
{
    [Fact]
    public void The_past_seasons_of_a_new_world_lead_to_its_divisions_and_champions()
    {
        using var test = new TestWorld();
        var world = test.World;
        world.Do(() =>
        {
            foreach (var club in world.Records.All<Club>())
            {
                // Starts from the present division and goes back in time, so each older season
                // must lead to the one already visited.
                var division = club.Division;
                foreach (var season in CareerMessages.Histories(world, club.Id).Data)
                {
                    // The top three go up, to a lower number, and places from 8 on go down. Second
                    // in division 4 leads to 3, while ninth in division 10 is clamped and stays in
                    // 10.
                    var move = season.LeagueRanking <= 3 ? -1 : season.LeagueRanking >= 8 ? 1 : 0;
                    Assert.Equal(division, Math.Clamp(season.Division + move, 1, 10));
                    division = season.Division;
                }
            }

            var champions = Seasons.Now(world).Champions;
            Assert.Equal(5, champions.Count);
            Assert.All(champions, champion => Assert.Contains(CareerMessages.Histories(world, champion.ClubId).Data,
                season => season.Season == champion.Season && season.WorldRanking == 1 && season.Trophies.Contains("main_league")));
        });
    }

    [Fact]
    public void A_world_saved_without_histories_keeps_the_champions_of_its_played_seasons()
    {
        using var test = new TestWorld();
        var champion = test.World.Do(() =>
        {
            var (records, season) = (test.World.Records, Seasons.Now(test.World));
            // ToList takes the whole list first because the loop removes from the collection it
            // would otherwise be walking through.
            foreach (var history in records.All<ClubHistory>().ToList())
                records.Remove<ClubHistory>(history.Id);
            // The post-increment files the champion under season 6, which then counts as played,
            // and moves the world on to season 7.
            season.Champions.Add(new(season.Number++, records.All<Club>().First(club => club.Division == 3).Id, 200));
            return season.Champions[^1];
        });

        test.Restart(TimeSpan.Zero);

        test.World.Do(() =>
        {
            Assert.Equal(champion, Seasons.Now(test.World).Champions[^1]);
            // The histories made anew cover seasons 5 to 1 only; the champion of season 6 stays as
            // it was saved.
            Assert.Equal([5, 4, 3, 2, 1], CareerMessages.Histories(test.World, champion.ClubId).Data.Select(season => (int)season.Season));
        });
    }

    [Fact]
    public async Task A_season_is_recorded_for_the_club_and_its_members_and_points_stay_with_the_old_club()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var (world, id) = (test.World, client.Record.Id);
        void Score(ulong points) => world.Do(() => world.Records.Get<Gridora.Server.Player>(id).Points += points);

        // These 7 points belong to the club left behind, and the 500 scored after the founding to
        // the new one; the careers must keep them apart.
        Score(7);
        var founded = (await client.Ask(new() { CreateTeamRequest = new() { Name = "Night Owls" } }, answer => answer.TeamResponse?.Success?.Team)).Id;
        Score(500);
        world.Do(() =>
        {
            var result = new ClubSeason(6, 10, Place: 1, CupPlace: 3);
            var club = world.Records.Get<Club>(founded);
            SeasonRecords.Record(world, club, result);
            SeasonRecords.Record(world, world.Records.Get<Gridora.Server.Player>(id), club, 6, result);
            Seasons.Now(world).Number++;
        });

        var careers = await client.Ask(new() { GetCareersRequest = new() { UserId = id } }, answer => answer.TeamResponse?.Success?.Careers);
        Assert.Equal([(7u, founded, 0u), (6u, founded, 500u), (6u, client.Team, 7u)], careers.Entries.Select(entry => (entry.Season, entry.Team.Id, entry.PointsScored)));
        Assert.Equal(["main_league_1", "gridora_cup_3"], careers.Entries[1].Trophies);
        var trophies = await client.Ask(new() { GetTrophiesRequest = new() { UserId = id } }, answer => answer.TeamResponse?.Success?.Trophies);
        Assert.Equal(["main_league", "gridora_cup_3"], trophies.Entries.Single().Data.Keys);
        var hall = await client.Ask(new() { GetHallOfFameRequest = new() { TeamId = founded } }, answer => answer.TeamResponse?.Success?.HallOfFame);
        Assert.Equal((id, 2ul), (hall.Header.Players[0].Id, hall.Header.Players[0].Stats.TrophiesWon));
        // The club that it replaced had a past of its own.
        Assert.Equal(2, hall.Achievements.Single().Trophies.Count);
    }

    [Fact]
    public void The_end_of_a_season_records_the_final_tables()
    {
        using var test = new TestWorld(day: TimeSpan.FromSeconds(30));
        // One day more than the calendar has, so that the last day is over and the season's result
        // is recorded.
        test.Advance(TimeSpan.FromSeconds(30 * (Season.Calendar.Length + 1)));

        var world = test.World;
        world.Do(() =>
        {
            var seasons = world.Records.All<Club>().Select(club => CareerMessages.Histories(world, club.Id).Data[0]).ToList();
            Assert.All(seasons, season => Assert.Equal(6u, season.Season));
            Assert.Equal(Enumerable.Range(1, 100), seasons.Select(season => (int)season.WorldRanking).Order());
            Assert.Equal(5, seasons.Count(season => season.Trophies.Contains("gridora_cup")));
            var champion = world.Records.Get<Club>(Seasons.Now(world).Champions[^1].ClubId);
            // Entry 0 is the season now running, so the finished one is entry 1.
            Assert.Contains("main_league_1", CareerMessages.Careers(world, champion.Members[0]).Entries[1].Trophies);
        });
    }
}
