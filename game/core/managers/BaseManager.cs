using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Base of everything long-lived that others look up by its type. It can be found from its creation to its destruction.
/// </summary>
public abstract class BaseManager : Component
{
    readonly record struct OnGoingRequest(string Identifier, Type Type, DateTime Time);

    readonly List<OnGoingRequest> onGoingRequests = [];

    protected override void OnCreated() => Managers.Add(this);

    protected override void OnDestroyed() => Managers.Remove(this);

    /// <summary>
    /// Keeps the same request from being sent twice within so many seconds. True when it may be sent now.
    /// Whoever gets the reply calls <see cref="RemoveRequestedId"/>.
    /// </summary>
    public virtual bool TryToRequestId(string? id, Type messageType, float threshold)
    {
        if (string.IsNullOrEmpty(id))
            return false;
        var now = DateTimeUtils.GetCurrentTime();
        var known = IndexOf(id, messageType);
        if (known < 0)
        {
            onGoingRequests.Add(new OnGoingRequest(id, messageType, now));
            return true;
        }

        if ((now - onGoingRequests[known].Time).TotalSeconds < threshold)
            return false;
        onGoingRequests.RemoveAt(known);
        return true;
    }

    public void RemoveRequestedId(string id, Type messageType)
    {
        if (IndexOf(id, messageType) is >= 0 and var known)
            onGoingRequests.RemoveAt(known);
    }

    int IndexOf(string id, Type messageType) => onGoingRequests.FindLastIndex(r => r.Identifier == id && r.Type == messageType);
}
