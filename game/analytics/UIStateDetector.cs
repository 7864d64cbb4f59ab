/*
 * Turns the name of the object on screen into a state name and runs the callbacks registered for
 * that state. OnStarted first registers the analytics callbacks, then subscribes to the page and
 * popup systems, whose events reach UpdateState through Follow. UpdateState alone moves
 * CurrentPage and PreviousPage: it runs the exit actions kept from the last state, then the enter
 * actions of the new one, and keeps the new exits in actionExitFromState for the next change.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Analytics;

/// <summary>Names the screen that the player is looking at, such as "ShopPopup", and runs the actions registered for it.</summary>
public sealed class UIStateDetector : BaseManager
{
    /// <summary>Popups that are part of a purchase, and so do not end the shop visit.</summary>
    static readonly Dictionary<string, HashSet<string>> stateFilterForState = new()
    {
        ["ShopPopup"] = ["AcquisitionPopup", "GenericFeedbackPopup", "StoreDialogPopup"],
    };

    /// <summary>
    /// One state may have several entries; they run in the order of registration.
    /// </summary>
    readonly List<(string State, Action? Enter, Action? Exit)> registeredActions = [];
    Action? actionExitFromState;

    public string CurrentPage { get; private set; } = "";

    public string PreviousPage { get; private set; } = "";

    public static string StateOf(string objectName)
    {
        // "UIShopPopup(Clone)" becomes "ShopPopup". The prefix is tested first, so a name without
        // a leading "UI" keeps those letters wherever else they occur.
        var name = objectName.StartsWith("UI", StringComparison.Ordinal) ? objectName.Replace("UI", "") : objectName;
        return name.EndsWith("(Clone)", StringComparison.Ordinal) ? name.Replace("(Clone)", "") : name;
    }

    /// <param name="exit">Runs once, at the first change of state after <paramref name="enter"/>.</param>
    public void RegisterAction(string state, Action? enter, Action? exit = null) => registeredActions.Add((state, enter, exit));

    /// <summary>Binds a value to the enter action.</summary>
    public void RegisterAction<T>(string state, Action<T> enter, T value, Action? exit = null) => RegisterAction(state, () => enter(value), exit);

    /// <summary>Binds two values to the enter action.</summary>
    public void RegisterAction<T1, T2>(string state, Action<T1, T2> enter, T1 first, T2 second, Action? exit = null) =>
        RegisterAction(state, () => enter(first, second), exit);

    public void UpdateState(string? objectName)
    {
        var state = StateOf(objectName ?? "");
        // A filtered popup leaves CurrentPage untouched. With the shop open, "StoreDialogPopup" is
        // ignored, and when it closes, "ShopPopup" equals CurrentPage, so the shop is neither left
        // nor entered again. An empty name, as when no screen is found, also keeps the last state.
        if (state.Length == 0 || state == CurrentPage || stateFilterForState.GetValueOrDefault(CurrentPage)?.Contains(state) == true)
            return;
        (PreviousPage, CurrentPage) = (CurrentPage, state);
        // The field is emptied before the exits run, so a nested UpdateState call from one of them
        // cannot run them a second time.
        var exits = actionExitFromState;
        actionExitFromState = null;
        Guarded.Raise(exits);
        // FindAll makes a new list, so an enter action may register further actions without
        // disturbing this loop.
        foreach (var (_, enter, exit) in registeredActions.FindAll(entry => entry.State == state))
        {
            Guarded.Raise(enter);
            actionExitFromState += exit;
        }
    }

    protected override void OnStarted()
    {
        if (GR_Analytics.Instance is { } analytics)
            RegisterVisits(analytics);
        // Without both systems no screen is followed, but the registered actions stay and still
        // answer direct calls of UpdateState.
        if (UIManager.Instance?.GetSystem<UIPageSystem>() is not { } pages || UIManager.Instance.GetSystem<UIPopupSystem>() is not { } popups)
            return;
        pages.ObjectShown += Follow;
        popups.ObjectShown += Follow;
        // The event is about the object that went away, so the screen now in front is looked up:
        // the current popup if there is one, otherwise the current page.
        popups.ObjectHidden += _ => Follow((UIObject?)popups.CurrentPopup ?? pages.CurrentPage);
    }

    void Follow(UIObject? screen) => UpdateState(screen?.Node.Name);

    void RegisterVisits(GR_Analytics analytics)
    {
        RegisterAction("SlotsPage", analytics.OnActionEnter);
        RegisterAction("SlotsPage", analytics.OnTrainingActionEnter);
        foreach (var page in new[] { "ActionsPage", "MainPage", "LeaguesPage", "NotificationsPage", "ClubPage" })
        {
            RegisterAction(page, () => analytics.OnActionExit());
            RegisterAction(page, () => analytics.OnTrainingActionExit());
            // ActionsPage is where a match begins, so it ends the other two visits but enters the
            // match; the other pages in the list end all three.
            RegisterAction(page, page == "ActionsPage" ? analytics.OnMatchEnter : () => analytics.OnMatchExit());
        }

        // A popup only interrupts a visit, so leaving is paired with coming back. Closing the shop
        // over SlotsPage runs the three come-back actions and OnShopExit, and then the enter
        // actions of SlotsPage again.
        foreach (var popup in new[] { "ShopPopup", "ProfilePopup" })
        {
            RegisterAction(popup, analytics.OnActionLeave, analytics.OnActionComeBack);
            RegisterAction(popup, analytics.OnTrainingActionLeave, analytics.OnTrainingActionComeBack);
            RegisterAction(popup, analytics.OnMatchLeave, analytics.OnMatchComeBack);
        }

        RegisterAction("ShopPopup", analytics.OnShopEnter, analytics.OnShopExit);
        RegisterAction("TutorialTeamSelectionPage", analytics.OnTutorialTeamJoin);
    }
}
