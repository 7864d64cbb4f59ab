using Varnu.BattleEvents;

namespace Gridora.Server;

/// <summary>Opens, runs and closes trainings. One starts with every match day, so it is at its beginning during the break.</summary>
static class Trainings
{
    const int SpinsPerSecond = 2;

    /// <summary>Without a head start for the bots, the player's first spin would take first place.</summary>
    static readonly TimeSpan headStart = TimeSpan.FromSeconds(60);

    public static int ExperiencePercentage(World world) => world.Content.General.Int("trainingExperiencePercentage", 100);

    /// <summary>The player's running or announced training. A new one replaces one that has expired.</summary>
    public static Training Current(World world, Player player)
    {
        var last = world.Records.Find<Training>(player.Id);
        return last != null && !HasExpired(world, last) ? last : Open(world, player, last);
    }

    /// <summary>Replaces the player's training by one that starts at the given time.</summary>
    public static void Schedule(World world, Player player, DateTimeOffset start) => world.Send(player.Id, Open(world, player, null, start).ToList(world));

    public static void Tick(World world)
    {
        foreach (var training in world.Records.Where<Training>(training => training is { IsJoined: true, IsOver: false } && world.Now >= training.Start))
            Run(world, training);

        // Clients ask again only on a new match day, and only while in a club.
        foreach (var training in world.Records.Where<Training>(training => IsFollowed(world, training) && HasExpired(world, training)))
            world.Send(training.Id, Open(world, world.Records.Get<Player>(training.Id), training).ToList(world));
    }

    /// <summary>Like the match day, each training goes on from where it was. Clients then ask for it again.</summary>
    public static void OnClockSetBack(World world, ClockSetBack change)
    {
        foreach (var training in world.Records.All<Training>())
        {
            training.Start = (training.Start - change.Span).WholeSecond();
            training.NextTurn = (training.NextTurn - change.Span).WholeSecond();
        }
    }

    /// <summary>Books a spin's yards and moves the trainee up.</summary>
    public static void AddYards(World world, Training training, Player player, uint yards)
    {
        var from = training.PlaceOf(player.Id);
        var row = training.Board[from - 1] with { Yards = training.Board[from - 1].Yards + yards };
        training.Board.RemoveAt(from - 1);
        var to = training.Board.Count(other => other.Yards >= row.Yards) + 1;
        training.Board.Insert(to - 1, row);
        if (player.IsBot)
            return;

        Send(world, training, training.ToUpdate(to, from));
        var passed = Training.TierOf(to) - training.BestTier;
        if (passed <= 0)
            return;
        training.BestTier += passed;
        TrainingPayout.TiersPassed(world, training, passed);
    }

    /// <summary>Plays the bots' turns and closes the tiers that are due, in their order.</summary>
    public static void Run(World world, Training training)
    {
        while (!training.IsOver)
        {
            var closes = training.Closes(training.ClosedTiers + 1);
            PlayBots(world, training, until: world.Now.AtMost(closes));
            if (world.Now < closes)
                return;
            CloseTier(world, training);
        }
    }

    /// <summary>Whether the player is on this training's play screen, where spins count and tier rewards are paid.</summary>
    public static bool HasRewardsOn(World world, Training training) => world.Online.GetValueOrDefault(training.Id)?.TrainsIn == training.EventId;

    static bool IsFollowed(World world, Training training) => world.Online.GetValueOrDefault(training.Id)?.FollowsTraining == training.EventId;

    static bool HasExpired(World world, Training training)
    {
        // The clock was set back while the server was stopped.
        if (training.Start > world.Now.AddSeconds(training.Seconds))
            return true;
        if (!training.IsJoined)
            return world.Now >= training.Closes(1);
        // The training's row on the home page offers its reward.
        return training.IsOver && (world.Now >= training.Closes(Training.Tiers)
            || !world.Records.Get<Player>(training.Id).Rewards.Exists(reward =>
                reward.Training is { RewardType: TrainingRewards.Types.RewardType.EventClosed } prize && prize.EventId == training.EventId));
    }

    static Training Open(World world, Player player, Training? last, DateTimeOffset? start = null)
    {
        var training = new Training { Id = player.Id, Start = start ?? Seasons.Now(world).DayStart, Seconds = Math.Max(1, (int)world.Options.MatchDay.TotalSeconds) };
        while (world.Now >= training.Closes(1) || training.Start == last?.Start)
            training.Start = training.Start.AddSeconds(training.Seconds);
        training.EventId = $"training-{training.Start.ToUnixTimeSeconds()}-{player.Id}";
        training.NextTurn = training.Start - headStart;
        training.Board = [.. ChooseRivals(world, player, training.Start).Append(player).Select(trainee => new Trainee(trainee.Id, trainee.Name, 0))];
        world.Records.Remove<Training>(player.Id);
        return world.Records.Add(training);
    }

    /// <summary>Bots of the player's division, preferably those that are awake at the start.</summary>
    static IEnumerable<Player> ChooseRivals(World world, Player player, DateTimeOffset start)
    {
        var division = player.ClubId == null ? Leagues.Divisions : world.Records.Get<Club>(player.ClubId).Division;
        var members = Leagues.Of(world, division).Table.SelectMany(row => world.Records.Get<Club>(row.ClubId).Members).ToArray();
        new Random((int)start.ToUnixTimeSeconds()).Shuffle(members);
        return members.Select(world.Records.Get<Player>).Where(member => member.IsBot)
            .OrderBy(bot => !BotHours.IsAwake(bot, start)).Take(Training.Tiers * Training.TierSize - 1);
    }

    static void PlayBots(World world, Training training, DateTimeOffset until)
    {
        List<Trainee> before = [.. training.Board];
        for (; training.NextTurn < until; training.NextTurn = training.NextTurn.AddSeconds(1))
            world.Replay(training.NextTurn < training.Start ? training.Start : training.NextTurn, () =>
            {
                // The lower of two draws makes some bots keener than others.
                var bots = training.Board.Where(row => row.Id != training.Id && training.IsIn(row.Id)).Select(row => row.Id).Order().ToList();
                for (var spin = 0; spin < SpinsPerSecond && bots.Count > 0; spin++)
                    if (world.Records.Find<Player>(bots[Math.Min(world.Random.Next(bots.Count), world.Random.Next(bots.Count))]) is { } bot
                        && world.Random.Next(Training.Tiers * Training.TierSize) <= bots.Count)
                        BotSpins.Spin(world, bot, training);
            });

        var changed = Enumerable.Range(1, before.Count).Where(place => before[place - 1] != training.Board[place - 1]).ToList();
        if (changed.Count > 0)
            Send(world, training, training.ToUpdate(changed[0], changed[^1]));
    }

    static void CloseTier(World world, Training training)
    {
        Send(world, training, new() { TierUpdate = new() { Tier = (uint)++training.ClosedTiers } });
        if (training.IsIn(training.Id))
        {
            if (HasRewardsOn(world, training))
                TrainingPayout.TierClosed(world, training);
            return;
        }

        training.IsOver = true;
        var result = training.ToResult();
        Send(world, training, new()
        {
            EventUpdate = new()
            {
                EventId = training.EventId,
                UpdateType = EventUpdate.Types.UpdateType.Closed,
                UserPosition = result.PositionInBoard,
                UserTier = result.Tier,
            },
        });
        TrainingPayout.EventClosed(world, training);
    }

    static void Send(World world, Training training, Update update)
    {
        if (IsFollowed(world, training))
            world.Send(training.Id, new() { EventUpdate = update });
    }
}
