/*
 * Hosts the inbox tabs and controls when their shared list can be dragged. Each showing starts on
 * the first tab, whereas a refresh selects the current tab again. While enabled, the page listens
 * to the currency feedback and blocks dragging from its start to its end; hiding blocks it too, so
 * OnShowStart has to allow it again.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The inbox: gifts and invitations, on two tabs that share one list.</summary>
public sealed class UINotificationsPage : UIPage
{
    public UINotificationsTabSections tabHandler = null!;

    public override BaseState MacroState => new NotificationsState();

    static CurrencyFeedbackManager? Feedback => Managers.Get<CurrencyFeedbackManager>();

    /// <summary>Lists what has arrived meanwhile.</summary>
    public override void OnRefresh() => tabHandler.SetInitialSelection(tabHandler.SelectedTabIndex);

    public override void OnBackButton() => UIWrapper.OpenPage<UIMainPage>(closePopups: true, forceRefresh: true);

    protected override void OnEnabled()
    {
        Feedback?.OnAddCurrencyStart += DisableListDrag;
        Feedback?.OnAddCurrencyEnd += EnableListDrag;
    }

    protected override void OnDisabled()
    {
        Feedback?.OnAddCurrencyStart -= DisableListDrag;
        Feedback?.OnAddCurrencyEnd -= EnableListDrag;
    }

    protected override void OnShowStart()
    {
        tabHandler.SetInitialSelection(0);
        EnableListDrag();
    }

    protected override void OnHideStart() => DisableListDrag();

    void EnableListDrag() => tabHandler.listAdapter.DragEnabled = true;

    /// <summary>
    /// Clearing the velocity also stops a list that is still gliding, which blocking the drag alone
    /// might not do.
    /// </summary>
    void DisableListDrag() => (tabHandler.listAdapter.Velocity, tabHandler.listAdapter.DragEnabled) = (default, false);
}
