using Varnu.Lobby;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// All game state. Transactions run one at a time, so rules need no locks. A transaction's changes
/// are saved before its messages are sent, and one that throws changes and sends nothing.
/// </summary>
sealed class World : IDisposable
{
    /// <summary>If the clock is set back by no more than this, the world's time pauses until it catches up.</summary>
    static readonly TimeSpan clockTolerance = TimeSpan.FromSeconds(5);

    readonly Lock gate = new();
    readonly List<(Connection To, FromServer Message)> outbox = [];
    DateTimeOffset lastTick;
    ClockSkips skips = new(TimeSpan.Zero);
    bool disposed;

    public World(ServerOptions options)
    {
        Options = options;
        Features = [.. Server.Features.Create(), .. options.ExtraFeatures];
        foreach (var feature in Features)
            feature.Register(Registry);
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(options.DataFolder);
        else
            Directory.CreateDirectory(options.DataFolder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        Records = new Records(Path.Combine(options.DataFolder, "world.db"));
        try
        {
            Random = Randomness.Create(Records, options.Seed);
            Content = new Content(options.ConfigurationFolder);
            Now = options.Clock.GetUtcNow();
            // Makes the first transaction run the timed rules once, to catch up on the downtime.
            lastTick = Now.AddSeconds(-1);
            Run(() =>
            {
                skips = new(StartTime.Replace(this));
                Raise(new WorldOpened());
            });
        }
        catch
        {
            Records.Dispose();
            throw;
        }
    }

    public ServerOptions Options { get; }
    public IReadOnlyList<Feature> Features { get; }
    public Registry Registry { get; } = new();
    public Records Records { get; }
    public Random Random { get; }
    public Content Content { get; }
    public Switches Switches { get; } = new();

    /// <summary>Makes a client ask for the server's status, and show it until the server is up again.</summary>
    public static FromServer Offline => new() { Disconnect = new() { Reason = Disconnect.Types.Reason.ServerOffline } };

    /// <summary>While the disk is full, the world stands still, and the server reports that it is down.</summary>
    public bool IsDiskFull { get; private set; }

    /// <summary>The time of the current transaction. Rules use this, never the system clock.</summary>
    public DateTimeOffset Now { get; private set; }

    /// <summary>
    /// How far the clock may be ahead, if it is wrong: by the time between the last start and this one, or by the time skipped
    /// since. Nothing of value may be deleted because of it: allow that much longer.
    /// </summary>
    public TimeSpan MaxClockError => skips.Longest;

    /// <summary>The connections of logged-in players, by player id.</summary>
    public Dictionary<string, Connection> Online { get; } = [];

    /// <summary>How long the server can sleep until the timed rules are due again.</summary>
    public TimeSpan TimeToNextTick
    {
        get
        {
            // While the disk is full, the rules stay due, and each attempt to run them writes to it.
            lock (gate)
                return IsDiskFull ? TimeSpan.FromSeconds(1) : Options.Clock.RealTimeUntil(lastTick.AddSeconds(1));
        }
    }

    /// <summary>Runs the timed rules that are due, then the action as one transaction. Do not call it from inside a transaction.</summary>
    public void Do(Action action)
    {
        lock (gate)
        {
            if (disposed)
                return;
            RunDueTicks();
            Run(action);
        }
    }

    public T Do<T>(Func<T> action)
    {
        var result = default(T);
        Do(() => { result = action(); });
        return result!;
    }

    /// <summary>Advances the clock, running the timed rules for every second. A negative span sets it back.</summary>
    public void Advance(TimeSpan span) => Advance(span, () => false);

    /// <summary>Like <see cref="Advance(TimeSpan)"/>, but ends early once the condition holds.</summary>
    public void Advance(TimeSpan span, Func<bool> isStopped)
    {
        if (span < TimeSpan.Zero)
            Options.Clock.Advance(span);
        for (; span > TimeSpan.Zero && !isStopped(); span -= TimeSpan.FromSeconds(1))
        {
            Options.Clock.Advance(span < TimeSpan.FromSeconds(1) ? span : TimeSpan.FromSeconds(1));
            Do(() => { });
        }
    }

    /// <summary>Runs a rule in the current transaction with <see cref="Now"/> set back, for what is simulated lazily.</summary>
    public void Replay(DateTimeOffset time, Action rule)
    {
        var now = Now;
        Now = time;
        try
        {
            rule();
        }
        finally
        {
            Now = now;
        }
    }

    /// <summary>Queues a message, which is sent when the transaction commits.</summary>
    public void Send(Connection to, FromServer message) => outbox.Add((to, message));

    public void Send(string playerId, FromServer message)
    {
        if (Online.TryGetValue(playerId, out var connection))
            Send(connection, message);
    }

    /// <summary>Sends a message to every online member.</summary>
    public void Send(Club club, FromServer message)
    {
        foreach (var member in club.Members)
            Send(member, message);
    }

    /// <summary>Tells all clients to disconnect, so that shutdown does not wait for them.</summary>
    public void DisconnectAll() => Do(() =>
    {
        foreach (var connection in Online.Values)
            Send(connection, Offline);
    });

    public void SendTeamEvent(Club club, TeamEvent teamEvent) => Send(club, new FromServer { TeamEvent = teamEvent });

    /// <summary>Runs the event's handlers at once, inside the current transaction. If one throws, the whole transaction rolls back.</summary>
    public void Raise<TEvent>(TEvent raised) where TEvent : WorldEvent
    {
        foreach (var handler in Registry.HandlersOf<TEvent>())
            handler(this, raised);
    }

    /// <summary>This world's instance of a feature, for state that is neither stored nor rolled back, such as switchboard settings.</summary>
    public T Feature<T>() where T : Feature => Features.OfType<T>().Single();

    public void Log(string line) => Options.Log?.Invoke(line);

    public void Dispose()
    {
        lock (gate)
        {
            disposed = true;
            Records.Dispose();
        }
    }

    void RunDueTicks()
    {
        if (IsDiskFull && !Records.TryToGrow())
            return;
        IsDiskFull = false;
        var now = Options.Clock.GetUtcNow();
        if (Now - now is var back && back > clockTolerance)
        {
            Now = lastTick = now.AddSeconds(-1);
            skips.SetBack(back);
            TryRun(nameof(ClockSetBack), () => Raise(new ClockSetBack(back)));
        }
        // After a long gap, such as system sleep, the missed seconds are skipped.
        if (now - lastTick is var gap && gap > TimeSpan.FromMinutes(1))
        {
            Now = lastTick = now.AddSeconds(-1);
            skips.Add(gap);
            TryRun(nameof(TimeSkipped), () => Raise(new TimeSkipped()));
        }

        while (now - lastTick >= TimeSpan.FromSeconds(1) && !IsDiskFull)
        {
            Now = lastTick = lastTick.AddSeconds(1);
            skips.CountSecond();
            Tick();
        }
        if (now > Now)
            Now = now;
    }

    void Tick()
    {
        foreach (var rule in Registry.TimedRules)
            TryRun(rule.Method.DeclaringType?.Name, () => rule(this));

        List<string> due = [];
        TryRun(nameof(Jobs), () => due = Jobs.Due(this));
        // The rollback puts a failed job back into the queue, where it would fail again every second.
        foreach (var key in due)
            if (!TryRun($"Job {key}", () => Jobs.Run(this, key)) && !IsDiskFull)
                TryRun(nameof(Jobs), () => Jobs.Cancel(this, key));
    }

    bool TryRun(string? name, Action transaction)
    {
        try
        {
            Run(transaction);
            return true;
        }
        catch (Exception error)
        {
            if (!IsDiskFull)
                Log($"{name} failed: {error}");
            return false;
        }
    }

    void Run(Action action)
    {
        try
        {
            action();
            Records.Commit();
        }
        catch (Exception error)
        {
            Records.Rollback();
            outbox.Clear();
            if (!IsDiskFull && DiskFullException.IsCauseOf(error))
                StandStill();
            throw;
        }

        foreach (var (to, message) in outbox)
            to.Send(message);
        outbox.Clear();
    }

    void StandStill()
    {
        IsDiskFull = true;
        Log("The disk is full. The world stands still until there is room.");
        foreach (var connection in Online.Values)
            connection.Send(Offline);
    }
}
