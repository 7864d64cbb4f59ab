using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>A trigger as authored. In JSON, "$type" comes first and names one of the kinds below.</summary>
[JsonDerivedType(typeof(TriggerOnEventConfig), "Event")]
[JsonDerivedType(typeof(TriggerOnDeltaTimeConfig), "DeltaTime")]
[JsonDerivedType(typeof(TriggerOnDateConfig), "Date")]
[JsonDerivedType(typeof(TriggerOnRecurringDateConfig), "RecurringDate")]
[JsonDerivedType(typeof(TriggerOnNestedAndTriggersConfig), "AllOf")]
[JsonDerivedType(typeof(TriggerOnNestedOrTriggersConfig), "AnyOf")]
[JsonDerivedType(typeof(TriggerOnNestedSequencedTriggersConfig), "Sequence")]
public abstract class TriggerConfig
{
    public string TriggerName { get; set; } = "Trigger";

    /// <summary>0 or less means unlimited.</summary>
    public int MaxActivations { get; set; }

    /// <summary>Disabling the trigger resets it, and it ignores its reset events while disabled.</summary>
    public bool ResetOnDisable { get; set; }

    /// <summary>Published after each activation.</summary>
    public List<string> OnActivateEvents { get; set; } = [];

    public MultiTriggerEventInfo ResetEventInfo { get; set; } = new();

    public MultiTriggerEventInfo EnableEventInfo { get; set; } = new();

    public MultiTriggerEventInfo DisableEventInfo { get; set; } = new();

    /// <summary>If false at the moment of an activation, that activation is dropped.</summary>
    public bool WillActivate { get; set; } = true;

    public Dictionary<string, DataAccess> DataAccessDictionary { get; set; } = [];

    public abstract Trigger InstantiateTrigger(Action? callback);

    public void ProcessDataAccesses(params ReadOnlySpan<string> propertyNames) => DataAccess.Process(DataAccessDictionary, this, propertyNames);
}
