using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Listens to a set of events while enabled, and calls a handler each time the set is complete.</summary>
public sealed class MultiTriggerEvent
{
    Action<string>? handler;

    public MultiTriggerEvent(MultiTriggerEventInfo config, Action<string>? handler)
    {
        Config = config;
        Events = config.EventsNames.ConvertAll(name => new TriggerEventInfo { EventName = name });
        this.handler = handler;
    }

    [JsonConstructor]
    internal MultiTriggerEvent() { }

    [JsonInclude] public MultiTriggerEventInfo Config { get; private set; } = new();

    [JsonInclude] public List<TriggerEventInfo> Events { get; private set; } = [];

    [JsonInclude] public bool Enabled { get; private set; }

    public void SetEnabled(bool enabled)
    {
        if (Enabled == enabled)
            return;
        Enabled = enabled;
        RegisterForEvents();
    }

    public bool CheckForActivation() => Config.ActivateOnFirstEvent || Events.TrueForAll(info => info.WasTriggered);

    public void ResetTriggerEvents() => Events.ForEach(info => info.WasTriggered = false);

    /// <summary>Resumes a stored set. It keeps its stored event names, even if the campaign has changed since.</summary>
    public void SetConfigAfterLoad(Action<string>? handler)
    {
        this.handler = handler;
        RegisterForEvents();
    }

    void RegisterForEvents()
    {
        foreach (var info in Events)
            if (Enabled)
                PromoEventDispatcher.Instance.AddSubscriber(info.EventName, (name, _) => EventReceived(name), this);
            else
                PromoEventDispatcher.Instance.RemoveSubscriber(info.EventName, this);
    }

    // The bus keeps one callback per owner and name, so that callback marks every entry with the name.
    void EventReceived(string name)
    {
        foreach (var info in Events)
            info.WasTriggered |= info.EventName == name;
        if (handler is null || !CheckForActivation())
            return;
        handler(name);
        ResetTriggerEvents();
    }
}
