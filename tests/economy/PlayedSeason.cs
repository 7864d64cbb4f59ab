using Gridora.Server;
using Gridora.Tests.Server;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Economy;

/// <summary>What a player experiences in one season, under the shipped configuration.</summary>
sealed class PlayedSeason
{
    const int TurnSeconds = ScriptedPlayer.TurnSeconds;

    readonly HashSet<int> daysOutOfEnergy = [];
    int liveTurns;
    int liveTurnsWithoutEnergy;
    int matches;
    int wins;
    int openMatches;

    public double PercentWithoutEnergy => 100.0 * liveTurnsWithoutEnergy / liveTurns;
    public double PercentWon => 100.0 * wins / matches;

    /// <summary>The matches that two plays could still turn when three were left.</summary>
    public double PercentOpen => 100.0 * openMatches / matches;
    public int WinsInFirstThree { get; private set; }
    public int DaysOutOfEnergy => daysOutOfEnergy.Count;

    /// <summary>The longest time without a spin, for lack of energy or of something to spin for.</summary>
    public int LongestWaitSeconds { get; private set; }
    public double MinutesBelowLevel5 { get; private set; }

    /// <summary>The season pass's prizes claimed so far, those of earlier league seasons included.</summary>
    public int SeasonPrizes { get; private set; }
    public int Place { get; private set; }
    public uint NextDivision { get; private set; }

    /// <summary>The yards of all league matches in each division, the top one first.</summary>
    public long[] DivisionYards { get; private set; } = [];

    /// <summary>Plays a new account's first seasons.</summary>
    /// <param name="style">Null for a player who is online, but does nothing.</param>
    public static async Task<List<PlayedSeason>> Play(int seed, PlayStyle? style, int count)
    {
        var recorder = new Recorder();
        using var test = new TestWorld(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"), day: ServerOptions.DefaultMatchDay, feature: recorder, seed: seed);
        using var client = await test.Connect().Login();
        recorder.PlayerId = client.Record.Id;
        var player = style == null ? null : new ScriptedPlayer(test.World, client, style);
        var waited = 0;
        while (recorder.Ended.Count < count)
        {
            if (player == null)
                await client.ReceiveAll();
            else
            {
                await player.Collect();
                recorder.Current.CountTurn(player, test.World.Do(() => Seasons.Now(test.World).Day));
                waited = await player.TakeTurn() ? 0 : waited + TurnSeconds;
                recorder.Current.LongestWaitSeconds = Math.Max(recorder.Current.LongestWaitSeconds, waited);
            }
            test.Advance(TimeSpan.FromSeconds(TurnSeconds));
        }
        return recorder.Ended;
    }

    void CountTurn(ScriptedPlayer player, int day)
    {
        var hasEnergy = player.HasEnergy;
        if (!hasEnergy)
            daysOutOfEnergy.Add(day);
        if (player.Level < 5)
            MinutesBelowLevel5 += TurnSeconds / 60.0;
        if (!player.IsMatchLive)
            return;
        liveTurns++;
        if (!hasEnergy)
            liveTurnsWithoutEnergy++;
    }

    /// <summary>Takes the results from the server's events, because the tables are cleared when the season ends.</summary>
    sealed class Recorder : Feature
    {
        public string PlayerId { get; set; } = "";
        public PlayedSeason Current { get; private set; } = new();
        public List<PlayedSeason> Ended { get; } = [];

        public override void Register(Registry registry)
        {
            registry.On<PlayEnded>((world, ended) => CountOpenMatch(world.Records.Get<ServerPlayer>(PlayerId), ended));
            registry.On<MatchEnded>((world, ended) => CountMatch(world.Records.Get<ServerPlayer>(PlayerId), ended.Match));
            registry.On<SeasonEnded>(EndSeason);
        }

        void CountOpenMatch(ServerPlayer player, PlayEnded ended)
        {
            var match = ended.Match;
            if (match.Fixture.Involves(player.ClubId) && ended.Play == match.Plays[^4] && Math.Abs((long)match.HomeScore - match.AwayScore) <= 16)
                Current.openMatches++;
        }

        void CountMatch(ServerPlayer player, Gridora.Server.Match match)
        {
            if (!match.Fixture.Involves(player.ClubId))
                return;
            Current.matches++;
            if (match.Fixture.Home == player.ClubId ? match.HomeScore <= match.AwayScore : match.AwayScore <= match.HomeScore)
                return;
            Current.wins++;
            if (Current.matches <= 3)
                Current.WinsInFirstThree++;
        }

        void EndSeason(World world, SeasonEnded ended)
        {
            var player = world.Records.Get<ServerPlayer>(PlayerId);
            Current.DivisionYards = [.. Enumerable.Range(1, (int)Leagues.Divisions).Select(division => Leagues.Of(world, (uint)division).Table.Sum(row => row.Yards))];
            (_, Current.Place, Current.NextDivision) = ended.Placements.Single(placement => placement.Club.Id == player.ClubId);
            Current.SeasonPrizes = PassProgress.Of(world, player).Claimed.Count;
            Ended.Add(Current);
            Current = new();
        }
    }
}
