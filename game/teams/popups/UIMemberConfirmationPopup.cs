using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Asks a captain to confirm an action on the selected member, and stays open until the server has carried it out.</summary>
public abstract class UIMemberConfirmationPopup : UIConfirmationPopup
{
    public LocalizedRichText popupTitle = null!;
    public LocalizedRichText popupText = null!;
    public UIPlayerPic playerPic = null!;
    public UILoadingPanel loadingPanel = null!;

    protected static GR_TeamModerationManager? Moderation => Managers.Get<GR_TeamModerationManager>();

    protected static string SelectedUser => Managers.Get<GR_NavigationManager>()?.GetSelectedPlayerID() ?? "";

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    protected override void OnShowStart()
    {
        ShowName("…");
        playerPic.Setup(new ProfilePicData(SelectedUser));
        SubscribeUntilDisabled(() => Players?.OnOtherUserInfoDataRetrieved += OnPlayerRetrieved, () => Players?.OnOtherUserInfoDataRetrieved -= OnPlayerRetrieved);
        Players?.RequestOtherPlayerInfoData(SelectedUser);
    }

    /// <summary>The server does not answer a request about a player who has left the team.</summary>
    protected override void OnUpdate()
    {
        if (IsActive && loadingPanel.IsLoading && Managers.Get<TeamsManager>()?.IsYourTeammate(SelectedUser) == false)
            Complete();
    }

    protected void Complete()
    {
        loadingPanel.EnableLoading(false);
        UIWrapper.ClosePopup(this);
        UIWrapper.ClosePopup<UIProfilePopup>();
    }

    void OnPlayerRetrieved(OtherUserInfoData player)
    {
        if (player.Id == SelectedUser)
            ShowName(RichText.Plain(player.DisplayName));
    }

    void ShowName(string playerName)
    {
        popupTitle.GenericTextReplacement(playerName);
        popupText.GenericTextReplacement(playerName);
    }
}
