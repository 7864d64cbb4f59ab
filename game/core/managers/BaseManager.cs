using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Base class of long-lived services that are looked up by type through <see cref="Managers"/>. A manager is registered from its
/// creation to its destruction.
/// </summary>
public abstract class BaseManager : Component
{
    readonly record struct OnGoingRequest(string Identifier, Type Type, DateTime Time, int Session);

    static int session;

    readonly List<OnGoingRequest> onGoingRequests = [];

    /// <summary>Lets every request be repeated at once. Called after a reconnection, in which pending requests were lost.</summary>
    public static void ForgetRequests() => session++;

    protected override void OnCreated() => Managers.Add(this);

    protected override void OnDestroyed() => Managers.Remove(this);

    /// <summary>
    /// Throttles duplicate requests. Returns true if the request may be sent now, false if the same one was sent less than
    /// <paramref name="threshold"/> seconds ago. Call <see cref="RemoveRequestedId"/> when the response arrives.
    /// </summary>
    public virtual bool TryToRequestId(string? id, Type messageType, float threshold)
    {
        if (string.IsNullOrEmpty(id))
            return false;
        var now = DateTimeUtils.GetCurrentTime();
        var known = IndexOf(id, messageType);
        if (known < 0)
        {
            onGoingRequests.Add(new OnGoingRequest(id, messageType, now, session));
            return true;
        }

        if (onGoingRequests[known].Session == session && (now - onGoingRequests[known].Time).TotalSeconds is >= 0 and var age && age < threshold)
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
