using System.Text;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>
/// The analytics client: queues events and posts them to the collector in signed packages. Requests run in the background.
/// <see cref="Queue"/> may be called from any thread, everything else only from the main thread.
/// </summary>
public sealed class Orbisk
{
    /// <param name="TimeCreated">Ticks of the local clock.</param>
    public sealed record Event(string UserId, string SessionId, string Type, string Json, long TimeCreated);

    /// <summary>While the collector is unreachable, the oldest events beyond this number are dropped.</summary>
    public const int MaxQueuedEvents = 1000;

    const int EventsPerPackage = 20;
    const float TransmissionInterval = 5;
    const float RequestTimeout = 100;

    /// <summary>These are delivered at once, each in a request of its own.</summary>
    static readonly HashSet<string> vipEvents = ["init", "client_init"];

    readonly List<Event> events = [];
    string? apiKey;
    string hmacKey = "";
    bool started;
    bool isTransmitting;
    float nextTick;

    static Orbisk() => Statics.OnReset(() => Instance = new());

    Orbisk() => Logger.Log("[INFO ] Orbisk singleton created");

    public static Orbisk Instance { get; private set; } = new();

    /// <summary>Stamped on events that are queued from now on.</summary>
    public string? UserId
    {
        get;
        set => Logger.Log($"[DEBUG] userId set to {field = value}");
    }

    /// <inheritdoc cref="UserId"/>
    public string? SessionId
    {
        get;
        set => Logger.Log($"[DEBUG] sessionId set to {field = value}");
    }

    static string SavePath => Path.Combine(Files.Data, "Orbisk.data");

    public void Init(string apiKey, string hmacKey)
    {
        (this.apiKey, this.hmacKey) = (apiKey, hmacKey);
        EventDispatcher.GlobalInstance.AddSubscriber("analytics_event", OnAnalyticsEvent, this);
        Logger.Log("[DEBUG] Registered for Ad Analytics Events");
        Logger.Log("[INFO ] Orbisk initialized");
    }

    /// <summary>Reads the unsent events of the last <see cref="Stop"/> and starts the timer.</summary>
    public void Start()
    {
        Logger.Log("[INFO ] Orbisk starting");
        if (started || apiKey is null)
        {
            Logger.Log(started ? "[WARN ] Orbisk was already started, exiting" : "[ERROR] Orbisk not initialized, cannot start");
            return;
        }

        Add(UnsentEvents.Deserialize(SavePath));
        (started, nextTick) = (true, Time.RealNow + TransmissionInterval);
        Logger.Log("[INFO ] Orbisk started");
    }

    /// <summary>Stops the timer and moves the queue to a file.</summary>
    public void Stop()
    {
        Logger.Log("[INFO ] Orbisk stopping");
        if (!started)
        {
            Logger.Log("[WARN ] Orbisk was already stopped, exiting");
            return;
        }

        started = false;
        lock (events)
            if (UnsentEvents.Serialize(SavePath, events))
                events.Clear();
        Logger.Log("[INFO ] Orbisk stopped");
    }

    /// <summary>Accepts the text of a JSON object as an event. Returns false if it was refused.</summary>
    public bool Queue(string type, string json)
    {
        Logger.Log($"[INFO ] Posting event {type} to the queue");
        if (apiKey is null)
            return Refuse("Orbisk not initialized, cannot post the event");
        if (UserId is not { } user || SessionId is not { } session)
            return Refuse("userId and/or sessionId were not set, cannot post the event");
        if (!json.Contains('{'))
            return Refuse("The event does not contain a JSON object");

        // A line break is only white space in JSON, but would end the record in the file.
        var queued = new Event(user, session, type, json.ReplaceLineEndings(" "), WallClock.Now.Ticks);
        if (vipEvents.Contains(type))
            Transmit([queued], trigger: type);
        else
        {
            Add([queued]);
            Logger.Log("[INFO ] Event queued");
        }

        return true;
    }

    /// <summary>Runs the timer. Call it every frame.</summary>
    public void Update()
    {
        if (!started || isTransmitting || Time.RealNow < nextTick)
            return;
        Logger.Log("[INFO ] Timer expired, trasmitting the state");
        nextTick = Time.RealNow + TransmissionInterval;
        if (GetPackage() is [_, ..] package)
        {
            isTransmitting = true;
            Transmit(package, trigger: null);
        }
        else
            Logger.Log("[INFO ] There are no events to transmit");
    }

    static bool Refuse(string reason)
    {
        Logger.Log("[ERROR] " + reason);
        return false;
    }

    void Add(IEnumerable<Event> added, bool atHead = false)
    {
        lock (events)
        {
            events.InsertRange(atHead ? 0 : events.Count, added);
            events.RemoveRange(0, Math.Max(0, events.Count - MaxQueuedEvents));
        }
    }

    /// <summary>Takes the oldest events that share a user and a session, sorted by type.</summary>
    Event[] GetPackage()
    {
        lock (events)
        {
            var package = events.Take(EventsPerPackage)
                .TakeWhile(next => next.UserId == events[0].UserId && next.SessionId == events[0].SessionId)
                .OrderBy(next => next.Type, StringComparer.Ordinal)
                .ToArray();
            events.RemoveRange(0, package.Length);
            return package;
        }
    }

    void Transmit(Event[] package, string? trigger)
    {
        Logger.Log("[INFO ] Transmitting events");
        var body = Encoding.UTF8.GetBytes(OrbiskPackage.BuildBody(package, WallClock.Now.Ticks));
        var call = HttpCall.Post(GameAddresses.Collector, body, "text/plain; charset=utf-8");
        call.Headers["Accept"] = "application/json";
        call.Headers["apikey"] = apiKey!;
        call.Headers["checksum"] = OrbiskPackage.Checksum(body, hmacKey);
        (call.TimeOut, call.Ended) = (RequestTimeout, _ => OnEnded(call, package, trigger));
        call.Send();
    }

    /// <summary>Any reply consumes the package, whatever its status.</summary>
    void OnEnded(HttpCall call, Event[] package, string? trigger)
    {
        if (trigger is null)
            (isTransmitting, nextTick) = (false, Time.RealNow + TransmissionInterval);
        if (call.Problem == HttpProblem.None)
        {
            OrbiskEvents.Send(Json.Deserialize(call.Text), trigger);
            return;
        }

        Logger.Log($"[ERROR] Error transmitting events: {call.Problem}");
        Logger.Log("[INFO ] Requeuing events");
        Add(package, atHead: true);
    }

    void OnAnalyticsEvent(object sender, object?[] arguments)
    {
        if (arguments[0] is not IReadOnlyDictionary<string, object?> map)
            Refuse("The analytics payload is null!");
        else if (map.GetValueOrDefault("event_name") is not string { Length: > 0 } type)
            Refuse("The event type is null or empty!");
        else
            Queue(type, Json.Serialize(map.GetValueOrDefault("payload")));
    }
}
