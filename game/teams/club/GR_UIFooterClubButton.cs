using Gridora.Chat;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Opens the club page, and shows a dot while its chat has unread messages.</summary>
public sealed class GR_UIFooterClubButton : GR_UIFooterButtonBase<UIClubPage>
{
    public Node notificationIcon = null!;

    static GR_ChatManager? Chat => Managers.Get<GR_ChatManager>();

    /// <summary>Subscribes for its lifetime, because messages also arrive while the footer is hidden.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Chat?.OnGetChatMessage += OnGetChatMessage;
        Chat?.OnMessagesListInitialized += OnMessagesListInitialized;
        UIWrapper.OnPageShown += HideOnClubPage;
        OnMessagesListInitialized();
    }

    protected override void OnDestroyed()
    {
        Chat?.OnGetChatMessage -= OnGetChatMessage;
        Chat?.OnMessagesListInitialized -= OnMessagesListInitialized;
        UIWrapper.OnPageShown -= HideOnClubPage;
    }

    protected override void OnButtonClick()
    {
        // On the play screen a spin, a minigame or the tutorial may have to end first.
        if (Managers.Get<GR_TutorialManager>() is not { IsAcademyHoldingPlayer: true } && !SlotsManager.InterceptsNavigation())
            base.OnButtonClick();
    }

    void OnGetChatMessage(bool isNew, int count)
    {
        if (isNew)
            ShowBadge(true);
    }

    void OnMessagesListInitialized() => ShowBadge(
        Chat is { } chat && chat.TryGetMostRecentMessageTimestamp(out var newest) && (!chat.TryGetLastReadMessageTimestamp(out var read) || newest > read));

    void HideOnClubPage(UIPage page)
    {
        if (page is UIClubPage)
            ShowBadge(false);
    }

    void ShowBadge(bool isUnread) => notificationIcon.SetActive(isUnread && UIWrapper.CurrentPage is not UIClubPage);
}
