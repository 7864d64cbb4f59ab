using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Opens and closes screens by their type, and tells who listens. It does nothing before there is a UI. Subsystems add the
/// ways to their own screens in files of their own.
/// </summary>
public static partial class UIWrapper
{
    /// <summary>Nobody goes back further than this.</summary>
    const int LongestHistory = 50;

    static readonly List<(Type Page, Action Reopen)> openPageActions = [];

    static UIWrapper() => Statics.OnReset(() =>
    {
        openPageActions.Clear();
        LastPage = null;
        CurrentPopup = null;
        OnMainPageShown = OnMainPageHidden = OnPopupsHidden = OnChangeDetected = OnNewsDue = null;
        OnPageShown = OnPageHidden = OnPageRefresh = null;
        OnPopupShown = null;
        OnPopupHidden = null;
        OnSharedObjectShown = OnSharedObjectHidden = null;
    });

    public static Action? OnMainPageShown { get; set; }

    public static Action? OnMainPageHidden { get; set; }

    public static Action<UIPage>? OnPageShown { get; set; }

    public static Action<UIPage>? OnPageHidden { get; set; }

    public static Action<UIPage>? OnPageRefresh { get; set; }

    public static Action<UIPopup?>? OnPopupShown { get; set; }

    public static Action<UIPopup>? OnPopupHidden { get; set; }

    public static Action? OnPopupsHidden { get; set; }

    public static Action<UISharedObject>? OnSharedObjectShown { get; set; }

    public static Action<UISharedObject>? OnSharedObjectHidden { get; set; }

    /// <summary>Something has changed on the screen: a popup that waited may come now.</summary>
    public static Action? OnChangeDetected { get; set; }

    /// <summary>The player has just logged in, or is back after the line was lost. Those who have news open their popups now.</summary>
    public static Action? OnNewsDue { get; set; }

    /// <summary>The page that was open before the last change of pages.</summary>
    public static UIPage? LastPage { get; private set; }

    public static UIPopup? CurrentPopup { get; private set; }

    public static UIPage? CurrentPage => PageSystem?.CurrentPage;

    public static UIPageSystem? PageSystem => UI?.GetSystem<UIPageSystem>();

    public static UIPopupSystem? PopupSystem => UI?.GetSystem<UIPopupSystem>();

    static UIManager? UI => UIManager.Instance;

    /// <summary>Opens a page, or refreshes it when it is open already and that is wanted.</summary>
    public static void OpenPage<T>(bool closePopups = true, bool forceRefresh = true) where T : UIPage
    {
        if (UI is not { } ui)
            return;
        if (closePopups)
            CloseAllPopups();
        if (ui.IsActiveInScene<T>())
        {
            if (forceRefresh)
                RefreshCurrentPage();
            return;
        }

        // A page that nobody has laid out can't be opened, nor gone back to.
        if (ui.Get<T>() is not { } next)
            return;
        LastPage = CurrentPage;
        if (next.CanBeReturnedTo)
            Remember<T>();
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

    /// <summary>Goes back by one page; where there is nothing to go back to, to the home page.</summary>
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

    /// <summary>Opens a popup above all others, or lets it wait until it may come. One that is open is closed first.</summary>
    public static void OpenPopup<T>() where T : UIPopup
    {
        if (UI is not { } ui || PopupSystem is not { } popups)
            return;
        if (ui.IsActiveInScene<T>())
            ClosePopup<T>();
        if (ui.Get<T>() is not { } popup)
            return;
        if (!popup.CanBeTriggered)
        {
            popups.AddPendingPopup(popup);
            return;
        }

        ui.Show<T>(true);
        RefreshCurrentPopup();
    }

    public static void ClosePopup<T>() where T : UIPopup
    {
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

    /// <summary>Looks which popup is on top now.</summary>
    public static void RefreshCurrentPopup()
    {
        if (CurrentPopup == PopupSystem?.CurrentPopup)
            return;
        CurrentPopup = PopupSystem?.CurrentPopup;
        OnPopupShown?.Invoke(CurrentPopup);
    }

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

    /// <summary>Shows a screen without telling anybody.</summary>
    public static T? Show<T>() where T : UIObject => UI?.Show<T>(true);

    public static T? Hide<T>() where T : UIObject => UI?.Hide<T>(true);

    /// <summary>Makes a screen now that would else be made when it is first opened.</summary>
    public static void Preload<T>() where T : UIObject => UI?.Get<T>();

    /// <summary>Where a link leads that the game was started with, else the home page; then whatever there is to tell.</summary>
    public static void OpenAppLinkOrMainPage(bool closePopups)
    {
        if (TryToOpenAppLink())
        {
            OpenClientUpdate();
            return;
        }

        OpenMainPage(closePopups);
        TellNews();
    }

    public static void TellNews()
    {
        OpenClientUpdate();
        OnNewsDue?.Invoke();
    }

    public static bool TryToOpenAppLink() =>
        Managers.Get<ITutorial>() is not { IsInProgress: true } && Managers.Get<IAppLinks>()?.TryToOpenAppLink() == true;

    /// <summary>Says that there is a newer version of the game, which the player may put off.</summary>
    public static void OpenClientUpdate()
    {
        if (!ClientUpdateHandler.IsClientUpdateAvailable || CurrentPopup is UIUpdateGamePopup)
            return;
        OpenPopup<UIUpdateGamePopup>();
        (CurrentPopup as UIUpdateGamePopup)?.SetIsHard(false);
    }

    /// <summary>The number of a page's button in the footer; -1 when it has none.</summary>
    public static partial int GetFooterIdxFromPage(UIPage? page);

    /// <summary>Opens the home page. Implemented in the home feature, like the footer look-up.</summary>
    private static partial void OpenMainPage(bool closePopups);

    public static void Close(UIPage? page)
    {
        if (page is not null)
            OnPageHidden?.Invoke(page);
    }

    static void Remember<T>() where T : UIPage
    {
        openPageActions.Add((typeof(T), static () => OpenPage<T>()));
        if (openPageActions.Count > LongestHistory)
            openPageActions.RemoveAt(0);
    }
}
