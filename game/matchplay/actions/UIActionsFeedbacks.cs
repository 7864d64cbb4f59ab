using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.MatchPlay;

/// <summary>Keeps which play is selected in the list of plays.</summary>
public sealed class UIActionsFeedbacks : Component
{
    public enum Event { OnActionSelected }

    /// <summary>In the order of the list, the newest play first.</summary>
    readonly List<UIActionSelectionData> selectionDataList = [];

    bool isMatchLive;

    /// <summary>Asks to select this play. Its row answers with <see cref="SetActionSelection"/>.</summary>
    public event Action<string>? OnActionSelected;

    /// <summary>A rebuild has selected the row at this index.</summary>
    public event Action<int>? OnForceSelection;

    public void InitList(IEnumerable<ActionData> actions, bool isLive)
    {
        isMatchLive = isLive;
        FillSelectionDataList(actions);
        ForceInitialSelection();
    }

    public void FillSelectionDataList(IEnumerable<ActionData> actions)
    {
        selectionDataList.Clear();
        selectionDataList.AddRange(actions.Select(action => new UIActionSelectionData(action)));
    }

    /// <summary>
    /// Selects the running play of a live match, or the next one during a pause. Otherwise, the newest play that the player
    /// leads, or the newest of all.
    /// </summary>
    public void ForceInitialSelection()
    {
        var own = PlayerData.UserInfo.UserId;
        var index = isMatchLive
            ? selectionDataList.IndexOf(selectionDataList.Find(entry => entry.IsLive) ?? GetNext()!)
            : Math.Max(0, selectionDataList.FindIndex(entry => entry.LeadingOwners.Contains(own)));
        if (selectionDataList.ElementAtOrDefault(index) is not { } selected)
            return;
        selected.IsSelected = true;
        OnForceSelection?.Invoke(index);
    }

    public void Signal_OnActionItemSelected(string actionId)
    {
        if (actionId.Length == 0)
            return;
        VXEventDispatcher.Get().Invoke(Event.OnActionSelected);
        Select(actionId);
    }

    /// <summary>Selects a play without the sound of a press.</summary>
    public void Select(string actionId) => OnActionSelected?.Invoke(actionId);

    /// <summary>Whether the entry at the index is selected; without a valid index, the entry of that play.</summary>
    public bool CheckActionSelection(string actionId, int index = -1) =>
        (selectionDataList.ElementAtOrDefault(index) ?? selectionDataList.Find(entry => entry.ActionID == actionId))?.IsSelected == true;

    /// <summary>Applies an entry's flag to its play. Selecting one play deselects all others.</summary>
    public void SetActionSelection(UIActionSelectionData selection)
    {
        foreach (var entry in selectionDataList)
            entry.IsSelected = entry.ActionID == selection.ActionID ? selection.IsSelected : entry.IsSelected && !selection.IsSelected;
    }

    public int GetSelectionIndex(string actionId) => selectionDataList.FindIndex(entry => entry.ActionID == actionId);

    UIActionSelectionData? GetNext() =>
        selectionDataList.Where(entry => entry.StartTime >= DateTimeUtils.GetCurrentTime()).MinBy(entry => entry.StartTime);
}
