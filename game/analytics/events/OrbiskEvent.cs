using Gridora.Core;

namespace Gridora.Analytics;

/// <summary>One event of a type in the <see cref="EventCatalogue"/>. Only the parameters that were set are sent.</summary>
public sealed class OrbiskEvent(string type)
{
    readonly EventCatalogue.Parameter[] parameters = EventCatalogue.Types[type];
    readonly Dictionary<string, object> values = [];

    /// <summary>Null means "not set", and assigning it does nothing.</summary>
    public object? this[string key]
    {
        get => values.GetValueOrDefault(key);
        set
        {
            if (!Array.Exists(parameters, parameter => parameter.Key == key))
                throw new ArgumentException($"The event {type} has no parameter {key}");
            if (value is null)
                return;
            if (values.ContainsKey(key))
                Logger.Log($"[WARN ] Field {key} was already set, overwriting");
            values[key] = value;
        }
    }

    /// <summary>Logs missing and over-long values. Returns true if there are none.</summary>
    public bool Validate()
    {
        var isValid = true;
        foreach (var (key, isRequired, maxLength) in parameters)
        {
            var problem = this[key] switch
            {
                null when isRequired => "is required but wasn't set",
                string text when text.Length > maxLength => $"is too big, maximum size is {maxLength}",
                _ => null,
            };
            if (problem is not null)
                Logger.Log($"[WARN ] Field {key} {problem}");
            isValid &= problem is null;
        }

        return isValid;
    }

    /// <summary>The JSON members, without the enclosing braces.</summary>
    public string Serialize() =>
        string.Join(',', parameters.Where(parameter => values.ContainsKey(parameter.Key)).Select(parameter => $"\"{parameter.Key}\":{Json.Serialize(values[parameter.Key])}"));

    /// <summary>Sends the event, even if it is invalid.</summary>
    public void Queue()
    {
        if (type == "client_init")
            OrbiskFill.FillClientInit(this);
        Validate();
        Orbisk.Instance.Queue(type, $"{{{Serialize()}}}");
    }

    /// <summary>Sends the event unless one of these texts is empty.</summary>
    public void QueueUnlessEmpty(params string[] keys)
    {
        if (Array.TrueForAll(keys, key => this[key] is string { Length: > 0 }))
            Queue();
    }
}
