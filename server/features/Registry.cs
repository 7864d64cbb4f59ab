using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The request handlers, timed rules and event handlers of all features.</summary>
sealed class Registry
{
    readonly Dictionary<RequestType, (Action<Caller, FromClient> Handle, bool NeedsLogin)> requests = [];
    readonly Dictionary<Type, List<Delegate>> eventHandlers = [];
    readonly List<Action<World>> timedRules = [];

    public IReadOnlyList<Action<World>> TimedRules => timedRules;

    /// <summary>
    /// Handles a request of a logged-in player. Replies carry no request id, and the client waits for most of them without a timeout:
    /// such a request gets exactly one reply, also if it is refused or there is nothing to report. One that the client does not wait for,
    /// such as a chat line, an invitation or a kick, gets none if it is refused.
    /// </summary>
    public void Request(RequestType type, Action<Caller, FromClient> handler) => Add(type, handler, needsLogin: true);

    /// <summary>Handles a request that is also allowed before login, when <see cref="Caller.Player"/> is not available.</summary>
    public void AnonymousRequest(RequestType type, Action<Caller, FromClient> handler) => Add(type, handler, needsLogin: false);

    /// <summary>Accepts a request that needs no reply, before or after login, and does nothing.</summary>
    public void Ignore(RequestType type) => AnonymousRequest(type, (_, _) => { });

    /// <summary>
    /// Runs a rule once per second of world time, in a transaction of its own. Seconds are skipped after a long gap,
    /// so the rule must compare against <see cref="World.Now"/> and not count calls.
    /// </summary>
    public void EverySecond(Action<World> rule) => timedRules.Add(rule);

    /// <summary>Subscribes to an event. Handlers run in the order of the feature list, inside the transaction that raises it.</summary>
    public void On<TEvent>(Action<World, TEvent> handler) where TEvent : WorldEvent
    {
        if (!eventHandlers.TryGetValue(typeof(TEvent), out var handlers))
            eventHandlers[typeof(TEvent)] = handlers = [];
        handlers.Add(handler);
    }

    public IEnumerable<Action<World, TEvent>> HandlersOf<TEvent>() where TEvent : WorldEvent =>
        eventHandlers.GetValueOrDefault(typeof(TEvent))?.Cast<Action<World, TEvent>>() ?? [];

    public void Dispatch(Caller caller, FromClient request)
    {
        var isKnown = requests.TryGetValue(request.MsgCase, out var handler);
        if (caller.PlayerId == null && (!isKnown || handler.NeedsLogin))
            caller.Reply(new() { Disconnect = new() { Reason = Disconnect.Types.Reason.UnexpectedMessage } });
        else if (isKnown)
            handler.Handle(caller, request);
        else
            caller.World.Log($"{request.MsgCase} has no handler");
    }

    void Add(RequestType type, Action<Caller, FromClient> handler, bool needsLogin)
    {
        if (!requests.TryAdd(type, (handler, needsLogin)))
            throw new InvalidOperationException($"{type} has two handlers");
    }
}
