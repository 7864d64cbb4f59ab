/*
 * Adds direct WhatsApp and Messenger invitations to the shared friends popup, and shows how many
 * referral rewards have been consumed. The counter is drawn on each showing, and again when the
 * consumed number changes while the popup is enabled. An app button without its app is greyed but
 * still takes presses, and the press then shows the reason in the one balloon, set up with the
 * pressed button's node.
 */
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Social;

/// <summary>The friends popup for players without the friends track.</summary>
public sealed class UISocialPopup : UIFriendsBasePopup
{
    const string Green = "<color=#A2E653>";

    public UIButtonWrapper whatsappButton = null!;
    public UIButtonWrapper messengerButton = null!;
    public UIBalloonComponent uiBalloon = null!;

    static string Message => $"{InviteText} {InviteLink}";

    protected override void OnCreated()
    {
        base.OnCreated();
        whatsappButton.AddListener(OnWhatsappButtonClick);
        messengerButton.AddListener(OnMessengerButtonClick);
    }

    protected override void OnEnabled()
    {
        UIWrapper.OnPopupHidden += OnPopupHidden;
        GR_PlayerData.OnFacebookReferralRewardsConsumedUpdated += RefreshDescription;
    }

    protected override void OnDisabled()
    {
        UIWrapper.OnPopupHidden -= OnPopupHidden;
        GR_PlayerData.OnFacebookReferralRewardsConsumedUpdated -= RefreshDescription;
    }

    protected override void OnShowStart()
    {
        // Sets the look alone; the press handlers test for the app again, so one installed in the
        // meantime opens.
        whatsappButton.SetButtonGrayScale(!Utils.Whatsapp.IsAppInstalled);
        messengerButton.SetButtonGrayScale(!Utils.FacebookMessenger.IsAppInstalled);
        RefreshDescription(PlayerData.UserInfo.FacebookReferralRewardsConsumed);
        base.OnShowStart();
    }

    protected override List<FriendData> GetRows() => Players?.GetFriends(includeUser: true) ?? [];

    void RefreshDescription(int consumed)
    {
        var cap = GR_PlayersManager.GetInviteRewardCap();
        // With a cap of 10, 3 consumed gives 3/10, while 10 or more gives the maximum text.
        var count = consumed >= cap ? Managers.Get<LocalizationManager>()?.GetLocalizedText("friends_maxbonus") : $"{consumed}/{cap}";
        inviteBonusDescriptionText.GenericTextReplacement($"{Green}+{GR_PlayersManager.GetInviteRewardQuantity()}</color><sprite name={GR_PlayersManager.GetInviteRewardID()}>");
        inviteBonusCountText.GenericTextReplacement($"{Green}{count}</color>");
    }

    void OnPopupHidden(UIPopup popup)
    {
        // A profile can be opened from a row, and what is done there may alter the list, so it is
        // rebuilt without the count test of OnFriendsRetrieved.
        if (popup is UIProfilePopup)
            RefreshFriendsList();
    }

    void OnWhatsappButtonClick()
    {
        if (Utils.Whatsapp.IsAppInstalled)
        {
            Utils.Whatsapp.OpenApp(Message);
            GR_Analytics.Instance?.OnWhatsappInviteFriends();
        }
        else
            Explain("friends_invite_whatsapp_install", whatsappButton);
    }

    void OnMessengerButtonClick()
    {
        if (Utils.FacebookMessenger.IsAppInstalled)
            Utils.FacebookMessenger.OpenApp(Message);
        else
            Explain("friends_invite_messenger_install", messengerButton);
    }

    void Explain([Names(NamesAttribute.Text)] string textId, UIButtonWrapper button)
    {
        uiBalloon.Setup(textId, true, SKColors.White, 400, button.Node);
        uiBalloon.ShowBalloon(2, 2, 2);
    }
}
