using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Opens and closes screens by type and notifies subscribers. It does nothing until the UI exists. Features add methods for their own
/// screens in their own parts of this partial class.
/// </summary>
public static partial class UIWrapper
{
    /// <summary>The maximum number of pages in the back history.</summary>
    const int MaxHistoryLength = 50;

    static readonly List<(Type Page, Action Reopen)> openPageActions = [];

    static UIWrapper() => Statics.OnReset(() =>
    {
        openPageActions.Clear();
        LastPage = null;
        CurrentPopup = null;
        OnMainPageShown = OnMainPageHidden = OnPopupsHidden = OnChangeDetected = null;
        OnPageShown = OnPageHidden = OnPageRefresh = null;
        OnPopupShown = null;
        OnPopupHidden = null;
        OnSharedObjectShown = OnSharedObjectHidden = null;
    });

    public static event Action? OnMainPageShown;

    public static event Action? OnMainPageHidden;

    public static event Action<UIPage>? OnPageShown;

    public static event Action<UIPage>? OnPageHidden;

    public static event Action<UIPage>? OnPageRefresh;

    public static event Action<UIPopup?>? OnPopupShown;

    public static event Action<UIPopup>? OnPopupHidden;

    public static event Action? OnPopupsHidden;

    public static event Action<UISharedObject>? OnSharedObjectShown;

    public static event Action<UISharedObject>? OnSharedObjectHidden;

    /// <summary>Raised when the UI state has changed, so that a queued popup may be able to open.</summary>
    public static Action? OnChangeDetected { get; set; }

    /// <summary>The previously open page.</summary>
    public static UIPage? LastPage { get; private set; }

    public static UIPopup? CurrentPopup { get; private set; }

    public static UIPage? CurrentPage => PageSystem?.CurrentPage;

    public static UIPageSystem? PageSystem => UI?.GetSystem<UIPageSystem>();

    public static UIPopupSystem? PopupSystem => UI?.GetSystem<UIPopupSystem>();

    static UIManager? UI => UIManager.Instance;

    /// <summary>Opens a page. If it is already open, refreshes it when <paramref name="forceRefresh"/> is set.</summary>
    public static void OpenPage<T>(bool closePopups = true, bool forceRefresh = true) where T : UIPage
    {
        if (UI is not { } ui)
            return;
        if (closePopups)
            ClosePopupsFor(ui.Get<T>());
        if (ui.IsActiveInScene<T>())
        {
            if (forceRefresh)
                RefreshCurrentPage();
            return;
        }

        // A page without a layout cannot be opened, and must not enter the history.
        if (ui.Get<T>() is not { } next)
            return;
        LastPage = CurrentPage;
        if (next.CanBeReturnedTo)
            AddToHistory<T>();
        if (LastPage is { IsMainPage: true })
            OnMainPageHidden?.Invoke();
        Close(LastPage);
        ui.Show<T>(true);
        if (CurrentPage is not { } page)
            return;
        if (page.IsMainPage)
            OnMainPageShown?.Invoke();
        OnPageShown?.Invoke(page);
        GameState.Set(page.MacroState);
    }

    /// <summary>Goes back one page, or to the home page if the history is empty.</summary>
    public static void OpenLastPage()
    {
        if (openPageActions.Count > 0 && openPageActions[^1].Page == CurrentPage?.GetType())
            openPageActions.RemoveAt(openPageActions.Count - 1);
        if (openPageActions.Count == 0)
        {
            OpenMainPage(closePopups: true);
            return;
        }

        var (_, reopen) = openPageActions[^1];
        openPageActions.RemoveAt(openPageActions.Count - 1);
        reopen();
    }

    public static void RefreshCurrentPage()
    {
        if (CurrentPage is not { } page)
            return;
        page.OnRefresh();
        OnPageRefresh?.Invoke(page);
    }

    /// <summary>
    /// Opens a popup on top of all others, or queues it until it can be triggered. If it is already open, it is closed first.
    /// </summary>
    public static void OpenPopup<T>() where T : UIPopup => OpenPopup<T>(null);

    /// <summary>
    /// Opens a popup with data: <paramref name="setUp"/> runs right after the popup is shown, which is later if it has to wait.
    /// A popup is queued only once, so a second request while it waits replaces the action.
    /// </summary>
    public static void OpenPopup<T>(Action<T>? setUp) where T : UIPopup
    {
        if (UI is not { } ui || PopupSystem is not { } popups)
            return;
        if (ui.IsActiveInScene<T>())
            ClosePopup<T>();
        if (ui.Get<T>() is not { } popup)
            return;
        if (!popup.CanBeTriggered)
        {
            popups.AddPendingPopup(popup, () => setUp?.Invoke(popup));
            return;
        }

        ui.Show<T>(true);
        Guarded.Raise(setUp, popup);
        RefreshCurrentPopup();
    }

    /// <summary>Also removes the popup from the queue, where it may wait to open again.</summary>
    public static void ClosePopup<T>() where T : UIPopup
    {
        if (UI?.TryGet<T>() is { } queued)
            PopupSystem!.RemovePendingPopup(queued);
        if (UI is not { } ui || !ui.IsActiveInScene<T>() || ui.Hide<T>(true) is not { } popup)
            return;
        CurrentPopup = PopupSystem!.CurrentPopup;
        OnPopupHidden?.Invoke(popup);
    }

    public static void ClosePopup(UIPopup popup)
    {
        if (PopupSystem is not { } popups || !popup.IsActive)
            return;
        popup.Hide(true);
        CurrentPopup = popups.CurrentPopup;
        OnPopupHidden?.Invoke(popup);
    }

    /// <summary>Closes the popup on top.</summary>
    public static void PopPopup()
    {
        if (PopupSystem is not { } popups)
            return;
        var popped = popups.Pop();
        CurrentPopup = popups.CurrentPopup;
        if (popped is not null)
            OnPopupHidden?.Invoke(popped);
    }

    public static void CloseAllPopups()
    {
        if (UI is not { } ui)
            return;
        CurrentPopup = null;
        ui.HideAll<UIPopup>();
        OnPopupsHidden?.Invoke();
    }

    /// <summary>Updates <see cref="CurrentPopup"/> from the popup stack, and raises <see cref="OnPopupShown"/> if it changed.</summary>
    public static void RefreshCurrentPopup()
    {
        if (CurrentPopup == PopupSystem?.CurrentPopup)
            return;
        CurrentPopup = PopupSystem?.CurrentPopup;
        OnPopupShown?.Invoke(CurrentPopup);
    }

    public static bool IsOpenOrQueued<T>() where T : UIPopup =>
        UI?.TryGet<T>() is { } popup && (popup.IsActive || PopupSystem!.IsPending(popup));

    public static int GetNumberOfActivePopups() => PopupSystem?.ActivePopupsCount ?? 0;

    public static T? OpenSharedObject<T>() where T : UISharedObject
    {
        if (UI is not { } ui || ui.IsActiveInScene<T>() || ui.Show<T>(true) is not { } shown)
            return null;
        OnSharedObjectShown?.Invoke(shown);
        return shown;
    }

    public static void CloseSharedObject<T>() where T : UISharedObject
    {
        if (UI is { } ui && ui.IsActiveInScene<T>() && ui.Hide<T>(true) is { } hidden)
            OnSharedObjectHidden?.Invoke(hidden);
    }

    /// <summary>Shows a screen without raising this class's events.</summary>
    public static T? Show<T>() where T : UIObject => UI?.Show<T>(true);

    /// <summary>Instantiates the screen if it does not exist yet.</summary>
    public static T? Hide<T>() where T : UIObject => UI?.Get<T>() is null ? null : UI.Hide<T>(true);

    /// <summary>Instantiates a screen now instead of when it is first opened.</summary>
    public static void Preload<T>() where T : UIObject => UI?.Get<T>();

    public static void PreloadPopup<T>() where T : UIPopup => Preload<T>();

    /// <summary>Follows the app link that the game was started with. Without one, opens the home page and shows pending news.</summary>
    public static void OpenAppLinkOrMainPage(bool closePopups)
    {
        if (TryToOpenAppLink())
        {
            OpenClientUpdate();
            return;
        }

        OpenMainPage(closePopups);
        OpenClientUpdate();
        OpenAnnouncements();
    }

    /// <summary>Opens the screen that the pending link asks for. During the tutorial the link stays pending.</summary>
    public static partial bool TryToOpenAppLink();

    /// <summary>Offers an optional client update, if one is available.</summary>
    public static void OpenClientUpdate()
    {
        if (!ClientUpdateHandler.IsClientUpdateAvailable || CurrentPopup is UIUpdateGamePopup)
            return;
        OpenPopup<UIUpdateGamePopup>(popup => popup.SetIsHard(false));
    }

    /// <summary>The index of a page's footer button, or -1 if it has none.</summary>
    public static partial int GetFooterIdxFromPage(UIPage? page);

    /// <summary>The heights of the header and the footer; 0 for one that is hidden.</summary>
    public static partial (float Header, float Footer) GetShownBarHeights();

    /// <summary>Opens the home page. Implemented in the home feature, like the footer look-up.</summary>
    private static partial void OpenMainPage(bool closePopups);

    /// <summary>Opens the what's-new popup and the server's message, if they are due.</summary>
    private static partial void OpenAnnouncements();

    public static void Close(UIPage? page)
    {
        if (page is not null)
            OnPageHidden?.Invoke(page);
    }

    /// <summary>Popups that must be answered return to the queue, except when the session has ended.</summary>
    static void ClosePopupsFor(UIPage? next)
    {
        // From the top to the bottom, because the popup that was queued last opens first.
        var unanswered = PopupSystem!.ActivePopups.Where(popup => popup.MustBeAnswered).Reverse().ToList();
        CloseAllPopups();
        if (next?.MacroState is LoginState)
            PopupSystem.ClearPendingPopups();
        else
            unanswered.ForEach(PopupSystem.ReturnToQueue);
    }

    static void AddToHistory<T>() where T : UIPage
    {
        openPageActions.Add((typeof(T), static () => OpenPage<T>()));
        if (openPageActions.Count > MaxHistoryLength)
            openPageActions.RemoveAt(0);
    }
}
