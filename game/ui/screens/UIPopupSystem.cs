using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The stack of open popups, and the queue of popups that cannot be triggered yet.</summary>
public sealed class UIPopupSystem : UISystem<UIPopup>
{
    readonly List<PendingPopup> pendingPopups = [];

    /// <param name="SetUp">Runs right after the popup is shown.</param>
    /// <param name="WasOpen">It keeps its content, and is dropped if it no longer has to be answered.</param>
    sealed record PendingPopup(UIPopup Popup, Action? SetUp, bool WasOpen);

    public UIPopupSystem(CanvasData canvasData) : base(canvasData)
    {
        ObjectShown += Dequeue;
        ObjectShown += UpdateUIObjectOffset;
        ObjectHidden += RestoreActiveUIObjectsOffset;
    }

    public int ActivePopupsCount => activeObjects.Count;

    /// <summary>From the bottom to the top of the stack.</summary>
    public IEnumerable<UIPopup> ActivePopups => activeObjects.Cast<UIPopup>();

    public UIPopup? CurrentPopup => activeObjects.LastOrDefault() as UIPopup;

    public override int BackButtonPriority => 1000;

    /// <summary>Returns false if the popup is already queued.</summary>
    public bool AddPendingPopup(UIPopup popup, Action? setUp = null) => Queue(new(popup, setUp, WasOpen: false));

    /// <summary>Queues a popup that a page has closed.</summary>
    public void ReturnToQueue(UIPopup popup) => Queue(new(popup, null, WasOpen: true));

    public bool IsPending(UIPopup popup) => pendingPopups.Exists(pending => pending.Popup == popup);

    public void RemovePendingPopup(UIPopup popup) => pendingPopups.RemoveAll(pending => pending.Popup == popup);

    /// <summary>Empties the queue, because its popups belong to a session that has ended.</summary>
    public void ClearPendingPopups() => pendingPopups.Clear();

    /// <summary>Shows one queued popup if any can be triggered.</summary>
    public bool EvaluateToTriggerPendingPopup()
    {
        SortPendingPopups();
        return TriggerFirstReadyPopup();
    }

    /// <summary>Sorts by ascending priority; popups of equal priority stay in the order they were queued.</summary>
    public void SortPendingPopups()
    {
        pendingPopups.RemoveAll(pending => pending is { Popup: var popup, WasOpen: var wasOpen }
            && (!popup.Alive() || popup.IsObsolete || activeObjects.Contains(popup) || (wasOpen && !popup.MustBeAnswered)));
        var sorted = pendingPopups.OrderBy(pending => pending.Popup.Priority).ToArray();
        pendingPopups.Clear();
        pendingPopups.AddRange(sorted);
    }

    public bool TriggerFirstReadyPopup()
    {
        if (CurrentPopup is { EndsSession: true } or UIWaitingForReconnectionPopup
            || pendingPopups.FindLast(pending => pending.Popup.CanBeTriggered) is not { } ready)
            return false;
        ready.Popup.Show(true);
        Guarded.Raise(ready.SetUp);
        return true;
    }

    /// <summary>Takes the top popup off the stack and hides it.</summary>
    public UIPopup? Pop()
    {
        if (CurrentPopup is not { } top)
            return null;
        activeObjects.Remove(top);
        top.Hide(true);
        return top;
    }

    public override bool OnBackButton()
    {
        if (CurrentPopup is not { } top || Managers.Get<ITutorial>() is { IsInProgress: true, IsMinimalFtueEnabled: true })
            return false;
        top.OnBackButton();
        return true;
    }

    bool Queue(PendingPopup pending)
    {
        var index = pendingPopups.FindIndex(queued => queued.Popup == pending.Popup);
        if (index < 0)
            pendingPopups.Add(pending);
        else
            pendingPopups[index] = pending;
        return index < 0;
    }

    /// <summary>Also runs when a queued popup is opened directly, so that it does not open a second time.</summary>
    void Dequeue(UIObject shown) => RemovePendingPopup((UIPopup)shown);

    void UpdateUIObjectOffset(UIObject shown) => shown.ForceOffset(shown.BaseOffset + activeObjects.Count);

    void RestoreActiveUIObjectsOffset(UIObject hidden)
    {
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].ForceOffset(activeObjects[i].BaseOffset + i);
    }
}
