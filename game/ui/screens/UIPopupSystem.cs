using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The stack of open popups, and the queue of popups that cannot be triggered yet.</summary>
public sealed class UIPopupSystem : UISystem<UIPopup>
{
    readonly List<UIPopup> pendingPopups = [];
    readonly Dictionary<UIPopup, Action?> setUps = [];

    /// <summary>The queued popups that were open before.</summary>
    readonly HashSet<UIPopup> returnedPopups = [];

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
    public bool AddPendingPopup(UIPopup popup, Action? setUp = null)
    {
        setUps[popup] = setUp;
        returnedPopups.Remove(popup);
        if (pendingPopups.Contains(popup))
            return false;
        pendingPopups.Add(popup);
        return true;
    }

    /// <summary>Queues a popup that a page has closed. It keeps its content, and is dropped if it no longer has to be answered.</summary>
    public void ReturnToQueue(UIPopup popup)
    {
        AddPendingPopup(popup);
        returnedPopups.Add(popup);
    }

    public bool IsPending(UIPopup popup) => pendingPopups.Contains(popup);

    public void RemovePendingPopup(UIPopup popup)
    {
        pendingPopups.Remove(popup);
        setUps.Remove(popup);
        returnedPopups.Remove(popup);
    }

    /// <summary>Empties the queue, because its popups belong to a session that has ended.</summary>
    public void ClearPendingPopups() => pendingPopups.ToList().ForEach(RemovePendingPopup);

    /// <summary>Shows one queued popup if any can be triggered.</summary>
    public bool EvaluateToTriggerPendingPopup()
    {
        SortPendingPopups();
        return TriggerFirstReadyPopup();
    }

    /// <summary>Sorts by ascending priority; popups of equal priority stay in the order they were queued.</summary>
    public void SortPendingPopups()
    {
        pendingPopups.RemoveAll(popup =>
            !popup.Alive() || popup.IsObsolete || activeObjects.Contains(popup) || (returnedPopups.Contains(popup) && !popup.MustBeAnswered));
        var sorted = pendingPopups.OrderBy(popup => popup.Priority).ToArray();
        pendingPopups.Clear();
        pendingPopups.AddRange(sorted);
    }

    public bool TriggerFirstReadyPopup()
    {
        if (CurrentPopup is { EndsSession: true } or UIWaitingForReconnectionPopup
            || pendingPopups.FindLast(popup => popup.CanBeTriggered) is not { } ready)
            return false;
        var setUp = setUps.GetValueOrDefault(ready);
        ready.Show(true);
        Guarded.Raise(setUp);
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

    /// <summary>Also runs when a queued popup is opened directly, so that it does not open a second time.</summary>
    void Dequeue(UIObject shown) => RemovePendingPopup((UIPopup)shown);

    void UpdateUIObjectOffset(UIObject shown) => shown.ForceOffset(shown.BaseOffset + activeObjects.Count);

    void RestoreActiveUIObjectsOffset(UIObject hidden)
    {
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].ForceOffset(activeObjects[i].BaseOffset + i);
    }
}
