using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The stack of open popups, and the queue of popups that cannot be triggered yet.</summary>
public sealed class UIPopupSystem : UISystem<UIPopup>
{
    readonly List<UIPopup> pendingPopups = [];
    readonly Dictionary<UIPopup, Action?> setUps = [];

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
        if (pendingPopups.Contains(popup))
            return false;
        pendingPopups.Add(popup);
        return true;
    }

    /// <summary>Shows one queued popup if any can be triggered.</summary>
    public bool EvaluateToTriggerPendingPopup()
    {
        SortPendingPopups();
        return TriggerFirstReadyPopup();
    }

    /// <summary>Sorts by ascending priority; popups of equal priority stay in the order they were queued.</summary>
    public void SortPendingPopups()
    {
        pendingPopups.RemoveAll(popup => !popup.Alive() || activeObjects.Contains(popup));
        var sorted = pendingPopups.OrderBy(popup => popup.Priority).ToArray();
        pendingPopups.Clear();
        pendingPopups.AddRange(sorted);
    }

    public bool TriggerFirstReadyPopup()
    {
        if (pendingPopups.FindLast(popup => popup.CanBeTriggered) is not { } ready)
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
    void Dequeue(UIObject shown)
    {
        pendingPopups.Remove((UIPopup)shown);
        setUps.Remove((UIPopup)shown);
    }

    void UpdateUIObjectOffset(UIObject shown) => shown.ForceOffset(shown.BaseOffset + activeObjects.Count);

    void RestoreActiveUIObjectsOffset(UIObject hidden)
    {
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].ForceOffset(activeObjects[i].BaseOffset + i);
    }
}
