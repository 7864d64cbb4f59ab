/*
 * Shows a collectable reward with its goods, and claims it on a click. Setup picks one of two
 * paths, for the sign-in reward or for a friends-track prize; each sets the texts, then calls
 * ShowGoods and finally ShowState. ShowGoods stores the rewards in shown, which ShowState and
 * ClaimReward read, so that order matters. ClaimReward sends the message, tells the inbox, redraws
 * the row as collected and starts the flight of the goods.
 */
using System.Collections;
using System.Globalization;
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Notifications;

/// <summary>The row of the sign-in reward or of a friends-track prize.</summary>
public sealed class UINotificationRewardItem : UIInboxItem
{
    /// <summary>
    /// Limits only what the row displays. On a claim, FlyGoods still gets the full list of the
    /// sign-in reward.
    /// </summary>
    const int SignInRewardsShown = 2;
    const float SecondsBetweenGoods = 0.2f;

    public Image ground = null!;
    public Node gameIconGo = null!;
    public Node friendsIconGo = null!;
    public LocalizedRichText notificationTitle = null!;
    public LocalizedRichText mainDescription = null!;
    public LocalizedRichText secondaryDescription = null!;
    public List<Image> products = [];
    public List<Image> glows = [];
    public List<LocalizedRichText> quantities = [];
    public UIButtonWrapper rewardButton = null!;
    public UIButtonWrapper facebookLoginButton = null!;
    public Node collectedMark = null!;

    NotificationCollectableData data = null!;
    /// <summary>
    /// The rewards last passed to ShowGoods, including those for which the row has no slot.
    /// </summary>
    List<(string ProductId, int Amount)> shown = [];

    public override void Setup(IListItemData item, int index)
    {
        data = (NotificationCollectableData)item;
        gameIconGo.SetActive(data is NotificationFacebookRewardData);
        // Exactly one of the two icons is active, and the age text follows the friends icon.
        friendsIconGo.SetActive(!gameIconGo.ActiveSelf);
        secondaryDescription.Node.SetActive(friendsIconGo.ActiveSelf);
        if (data is NotificationFacebookRewardData reward)
            SetupFacebookRewardData(reward);
        else
            SetupFriendsReferralBundleData((NotificationFriendsReferralBundleData)data);
    }

    protected override void OnCreated()
    {
        rewardButton.AddListener(ClaimReward);
        facebookLoginButton.AddListener(() => Managers.Get<StartupFlowManager>()?.Connect(IdSource.Facebook));
    }

    /// <summary>The sign-in reward has no age.</summary>
    protected override void ShowTimes() => secondaryDescription.ShowAge(data.DateTime);

    /// <summary>
    /// Looks the colour up in the sign-in reward table for prizes of both kinds. A product that the
    /// table lacks gets white.
    /// </summary>
    static SKColor GetProductColor(string productId) =>
        ConfigurationManager.Handler<FacebookLoginRewardsReader>().GetFacebookLoginRewardsData().FirstOrDefault(row => row.ProductId == productId)?.Color ?? SKColors.White;

    void SetupFacebookRewardData(NotificationFacebookRewardData reward)
    {
        var (isSignedIn, isInTutorial) = (GR_NotificationsManager.IsFacebookLogin, Managers.Get<ITutorial>() is { IsInProgress: true });
        notificationTitle.SetLocalizationId("facebook_reward_notification_description");
        // The replacement opens a colour tag and "@" stands for its end, so both must be set
        // before Localize builds the title.
        notificationTitle.GenericTextReplacement("<color=#124FB0>");
        notificationTitle.AddReplacementConfiguration("@", "</color>");
        notificationTitle.Localize();
        mainDescription.SetLocalizationId(
            !isSignedIn ? "facebook_reward_login_description" : isInTutorial ? "facebook_reward_claim_description" : "facebook_reward_thanks");
        ShowGoods(reward.Rewards.Take(SignInRewardsShown));
        facebookLoginButton.Node.SetActive(!isSignedIn);
        // The reward can be claimed only after signing in and outside the tutorial. Without an
        // inbox it counts as not collected.
        ShowState(isSignedIn && !isInTutorial, Inbox?.FacebookRewardIsCollected(reward.Id) == true);
    }

    void SetupFriendsReferralBundleData(NotificationFriendsReferralBundleData bundle)
    {
        var friends = Managers.Get<FriendsTrackManager>()?.GetRewardInfoByRank((int)bundle.Rank).PointsCap;
        notificationTitle.SetLocalizationId("friends_bundle_notification_title");
        // A cap of 5 gives "5". A cap of zero, or no manager, gives an empty text, because a
        // comparison with null is false.
        notificationTitle.GenericTextReplacement(friends > 0 ? friends.Value.ToString(CultureInfo.CurrentCulture) : "");
        mainDescription.SetLocalizationId("facebook_bundle_notification_description");
        ShowTimes();
        ShowGoods(bundle.Rewards);
        facebookLoginButton.Node.SetActive(false);
        ShowState(mayClaim: true, Inbox?.FriendsBundleIsCollected(bundle.Id) == true);
    }

    /// <summary>
    /// The lists products, glows and quantities are parallel: index i is one slot in each. Slots
    /// beyond the rewards are hidden through the picture's parent. With one reward, slot 0 is
    /// filled and the others disappear.
    /// </summary>
    void ShowGoods(IEnumerable<(string ProductId, int Amount)> rewards)
    {
        shown = [.. rewards];
        for (var i = 0; i < products.Count; i++)
        {
            products[i].Node.Parent!.SetActive(i < shown.Count);
            if (i >= shown.Count)
                continue;
            ShowProduct(products[i], shown[i].ProductId);
            glows[i].Color = GetProductColor(shown[i].ProductId);
            quantities[i].Text = GetDeltaByQuantity(shown[i].Amount);
        }
    }

    /// <summary>
    /// Call it after ShowGoods, since the button reacts only if shown holds something. A reward
    /// that can't be claimed yet has neither button nor mark, on the plain ground.
    /// </summary>
    void ShowState(bool mayClaim, bool isCollected)
    {
        rewardButton.Node.SetActive(mayClaim && !isCollected);
        rewardButton.Interactable = shown.Count > 0;
        collectedMark.SetActive(isCollected);
        ground.Sprite = (mayClaim && !isCollected ? Plate.Claimable : Plate.Chalk) with { Corners = 32 };
    }

    void ClaimReward()
    {
        if (!IsConnected)
            return;
        // A bundle is claimed by rank and id, a sign-in reward by id alone.
        if (data is NotificationFriendsReferralBundleData bundle)
            Network.GetMessage<FriendsTrackClaimMessage>()?.Send(bundle.Rank, bundle.Id);
        else
            Network.GetMessage<CollectNotificationMessage>()?.Send(data.Id);
        // The inbox is told at once, without waiting for an answer to the message.
        Inbox?.OnConsumption(data.Id);
        if (data is NotificationFacebookRewardData signInReward)
            GR_Analytics.Instance?.OnGiftInteraction(signInReward);
        ShowState(mayClaim: false, isCollected: true);
        // On the manager, because the header counts only goods that arrive, and this row may be gone before the last has left.
        Inbox?.StartRoutine(FlyGoods(data is NotificationFacebookRewardData reward ? reward.Rewards : shown));
    }

    IEnumerator FlyGoods(IReadOnlyList<(string ProductId, int Amount)> rewards)
    {
        for (var i = 0; i < rewards.Count; i++)
        {
            // Rewards without a picture of their own start from the last one. With two pictures,
            // three rewards start from pictures 0, 1 and 1, about 0.2 seconds apart.
            FlyToHeader(rewards[i].ProductId, (uint)rewards[i].Amount, products[Math.Min(i, products.Count - 1)]);
            yield return Wait.Seconds(SecondsBetweenGoods);
        }
    }
}
