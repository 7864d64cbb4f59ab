using Varnu.Lobby;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>
/// The one place where anything changes. Steps run one after another, so rules need no locks. What a step changed
/// is on disk before anything it sent leaves, and a step that fails has changed and sent nothing.
/// </summary>
sealed class World : IDisposable
{
    readonly Lock gate = new();
    readonly List<(Connection To, FromServer Message)> post = [];
    DateTimeOffset passed;
    bool ended;

    public World(ServerOptions options)
    {
        Options = options;
        Features = [.. Server.Features.Create(), .. options.ExtraFeatures];
        foreach (var feature in Features) feature.Register(Registry);
        Directory.CreateDirectory(options.DataFolder);
        Records = new Records(Path.Combine(options.DataFolder, "world.db"));
        Random = Randomness.Create(Records, options.Seed);
        Content = new Content(options.ConfigurationFolder);
        Now = options.Clock.GetUtcNow();
        // The first step lives a second, in which the world finds out what has changed while it was closed.
        passed = Now.AddSeconds(-1);
        Run(() => Raise(new WorldOpened()));
    }

    public ServerOptions Options { get; }
    public IReadOnlyList<Feature> Features { get; }
    public Registry Registry { get; } = new();
    public Records Records { get; }
    public Random Random { get; }
    public Content Content { get; }
    public Switches Switches { get; } = new();

    /// <summary>The time of the running step.</summary>
    public DateTimeOffset Now { get; private set; }

    /// <summary>Who is here, by player id.</summary>
    public Dictionary<string, Connection> Online { get; } = [];

    /// <summary>Runs one step, after everything that time has brought since the last one.</summary>
    public void Do(Action step)
    {
        lock (gate)
        {
            if (ended) return;
            PassTime();
            Run(step);
        }
    }

    public T Do<T>(Func<T> step)
    {
        var result = default(T);
        Do(() => { result = step(); });
        return result!;
    }

    /// <summary>Lets time pass at once, but lives every second of it. It can also be set back.</summary>
    public void Advance(TimeSpan span)
    {
        if (span < TimeSpan.Zero) Options.Clock.Advance(span);
        for (; span > TimeSpan.Zero; span -= TimeSpan.FromSeconds(1))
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

    /// <summary>Sends a message when the step is done.</summary>
    public void Send(Connection to, FromServer message) => post.Add((to, message));

    public void Send(string playerId, FromServer message)
    {
        if (Online.TryGetValue(playerId, out var connection)) Send(connection, message);
    }

    /// <summary>Sends a message to every member who is here.</summary>
    public void Send(Club club, FromServer message)
    {
        foreach (var member in club.Members) Send(member, message);
    }

    /// <summary>Ends every talk, so that stopping does not wait for clients.</summary>
    public void DisconnectAll() => Do(() =>
    {
        foreach (var connection in Online.Values)
            Send(connection, new() { Disconnect = new() { Reason = Disconnect.Types.Reason.ServerOffline } });
    });

    public void SendTeamEvent(Club club, TeamEvent news) => Send(club, new FromServer { TeamEvent = news });

    /// <summary>Runs the event's handlers at once, inside the current transaction. If one throws, the whole transaction rolls back.</summary>
    public void Raise<TEvent>(TEvent raised) where TEvent : WorldEvent
    {
        foreach (var handler in Registry.HandlersOf<TEvent>()) handler(this, raised);
    }

    /// <summary>This world's instance of a feature, for state that is neither stored nor rolled back, such as switchboard settings.</summary>
    public T Feature<T>() where T : Feature => Features.OfType<T>().Single();

    public void Log(string line) => Options.Log?.Invoke(line);

    public void Dispose()
    {
        lock (gate)
        {
            ended = true;
            Records.Dispose();
        }
    }

    void PassTime()
    {
        var now = Options.Clock.GetUtcNow();
        // A clock that is set back a little stands still here until it has caught up. By more than a day, the world follows.
        if (Now - now > Options.MatchDay) Now = passed = now.AddSeconds(-1);
        // After a long gap, such as a machine that slept, the seconds in between are not lived one by one.
        if (now - passed > TimeSpan.FromMinutes(1)) passed = now.AddSeconds(-1);
        while (now - passed >= TimeSpan.FromSeconds(1))
        {
            Now = passed = passed.AddSeconds(1);
            Pass();
        }
        if (now > Now) Now = now;
    }

    void Pass()
    {
        foreach (var rule in Registry.TimedRules) TryRun(rule.Method.DeclaringType?.Name, () => rule(this));

        List<string> due = [];
        TryRun(nameof(Jobs), () => due = Jobs.Due(this));
        // The rollback puts a failed job back into the queue, where it would fail again every second.
        foreach (var key in due)
            if (!TryRun($"Job {key}", () => Jobs.Run(this, key))) TryRun(nameof(Jobs), () => Jobs.Cancel(this, key));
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
            Log($"{name} failed: {error}");
            return false;
        }
    }

    void Run(Action step)
    {
        try
        {
            step();
            Records.Commit();
        }
        catch
        {
            Records.Rollback();
            post.Clear();
            throw;
        }

        foreach (var (to, message) in post) to.Send(message);
        post.Clear();
    }
}
