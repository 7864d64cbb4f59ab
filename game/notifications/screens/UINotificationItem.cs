/*
 * Fills one inbox row from a gift, a gain or loss, or a referral bonus, and lets the player
 * collect a gift. Setup stores the entry in data, which the click handlers and the refresh of the
 * times read later, and ends by showing whether the gift is collected. A click runs
 * ConsumeGiftEvent, which either goes straight to ConsumeGiftFeedback or opens a confirmation
 * popup and continues in OnPopupHidden. The subscription to the popup event is dropped on a new
 * Setup, on disabling and once the answer is in.
 */
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>A row with a sender and an amount: a gift, a gain or loss, or a referral bonus.</summary>
public sealed class UINotificationItem : UIInboxItem
{
    /// <summary>
    /// Setup enables the picture and name buttons only for an entry whose Id has exactly this many
    /// characters.
    /// </summary>
    const int RealIdLength = 36;
    const float CollectedAlpha = 0.62f;

    /// <summary>The width of the description beside a button. Without one there is more room.</summary>
    public const float DescriptionWidth = 380;
    const float WideDescriptionWidth = 570;

    public enum Event
    {
        OnCollectButtonClick,
    }

    public UIPlayerPic playerPic = null!;
    public UIButtonWrapper playerPicButton = null!;
    public UIPlayerName playerName = null!;
    public UIButtonWrapper playerNameButton = null!;
    public LocalizedRichText mainDescription = null!;
    public LocalizedRichText secondaryDescription = null!;
    public Group goods = null!;
    public Image product = null!;
    public LocalizedRichText quantity = null!;
    public UIButtonWrapper collectButton = null!;
    public Node collectedMark = null!;
    public UITutorial tutorial = null!;

    NotificationBaseData data = null!;

    /// <summary>
    /// Throws for an entry of another type. The collect button leads here, and ShowCollected
    /// displays that button only for a gift.
    /// </summary>
    NotificationGiftData Gift => (NotificationGiftData)data;

    public override void Setup(IListItemData item, int index)
    {
        // A confirmation that still waits belongs to the previous entry. Left subscribed, it would
        // consume the gift of the new one.
        StopWaitingForConfirmation();
        data = ToTutorialForm((NotificationBaseData)item);
        ShowSender(playerPic, data.SenderId);
        playerName.Setup(new PlayerNameData(data.SenderId, data.SenderName));
        playerPicButton.Interactable = playerNameButton.Interactable = data.Id.Length == RealIdLength;
        ShowTimes();
        switch (data)
        {
            case NotificationGiftData gift:
                Show(gift.DescriptionId, gift.ProductId, gift.Quantity);
                break;
            case NotificationStandardData change:
                Show(DescriptionOf(change), change.ProductId, change.Delta);
                break;
            case NotificationFacebookReferralBonusData bonus:
                Show("facebook_referral_notification_description", bonus.ProductId, bonus.Quantity);
                break;
        }

        ShowCollected();
    }

    protected override void OnCreated()
    {
        // The listeners are added once and read data when clicked, so they act on whichever entry
        // Setup stored last.
        collectButton.AddListener(ConsumeGiftEvent);
        playerPicButton.AddListener(() => OpenProfile(data.SenderId));
        playerNameButton.AddListener(() => OpenProfile(data.SenderId));
    }

    protected override void ShowTimes() => secondaryDescription.ShowAge(data.DateTime);

    protected override void OnStarted() => tutorial.RefreshContainers();

    protected override void OnDisabled() => StopWaitingForConfirmation();

    /// <summary>
    /// The first matching arm wins. An entry with Style "lose", ProductId "defence" and Delta -1
    /// therefore gets "notification_triedtoscore", while the same style with another product gets
    /// "notification_scored".
    /// </summary>
    static string DescriptionOf(NotificationStandardData change) => change switch
    {
        { Delta: < 0, ProductId: "defence" } or { Style: "standard" } => "notification_triedtoscore",
        { Style: "gift" } => "gift_notification_description",
        { Style: "lose" } => "notification_scored",
        _ => "",
    };

    /// <summary>The tutorial's entries come from the player's own account, and are shown as those of a scripted player.</summary>
    static NotificationBaseData ToTutorialForm(NotificationBaseData entry)
    {
        // Entries from other senders, and the player's own entries of other types, pass through
        // unchanged.
        if (entry.SenderId != PlayerData.UserInfo.UserId || entry is not (NotificationGiftData or NotificationStandardData))
            return entry;
        var settings = Databases.GetSetting<TrainingTutorialSettings>();
        var name = entry is NotificationGiftData ? settings.TrainingMatches[0].Players[0].DisplayName : settings.HelmetNotification.PlayerName;
        var scripted = new Notification { SenderId = name, SenderFullName = name, Datetime = DateTimeUtils.ConvertToIso(entry.DateTime) };
        // The gift keeps its GiftId, so the collected state and the collecting still refer to the
        // real gift. A standard entry gets fixed values instead of its own.
        if (entry is NotificationGiftData gift)
            scripted.GiftNotification = new() { GiftId = gift.GiftId, ProductId = gift.ProductId, Quantity = gift.Quantity };
        else
            scripted.StandardNotification = new() { Style = "lose", ProductId = "defence", Delta = -1 };
        return scripted.ConvertToClientNotification()!;
    }

    void Show([Names(NamesAttribute.Text)] string descriptionId, string productId, long amount)
    {
        // Only a negative amount counts as a loss; zero is coloured like a gain.
        var colour = amount < 0 ? Palette.Red.Lighter : Palette.Green.Light;
        mainDescription.Text = "";
        mainDescription.SetLocalizationId(descriptionId);
        mainDescription.GetTMP().Color = colour;
        playerPic.SetRing(amount < 0 ? Palette.Red.Light : Palette.Chalk);
        ShowProduct(product, productId);
        quantity.Text = GetDeltaByQuantity(amount);
        quantity.GetTMP().Color = data is NotificationGiftData ? Palette.Chalk : colour;
    }

    void ShowCollected()
    {
        // Three states: false shows the button, true shows the mark and dims the goods, and null
        // shows neither and widens the description. Null means that the entry is no gift or that
        // there is no inbox.
        bool? isCollected = data is NotificationGiftData gift ? Inbox?.GiftIsCollected(gift.GiftId) : null;
        collectButton.Node.SetActive(isCollected == false);
        collectedMark.SetActive(isCollected == true);
        mainDescription.Node.Rect.Width = isCollected is null ? WideDescriptionWidth : DescriptionWidth;
        goods.Alpha = isCollected == true ? CollectedAlpha : 1;
    }

    /// <summary>Yards go to the running or next match. The first time, a running match needs the player's confirmation.</summary>
    void ConsumeGiftEvent()
    {
        if (!IsConnected || Managers.Get<MatchesManager>() is not { } matches)
            return;
        // Only "progression" needs a match, so other products are consumed with an empty match id.
        if (Gift.ProductId != "progression")
            ConsumeGiftFeedback("");
        else if (Navigation is { } navigation && navigation.GetLastLiveMatchData() is { IsLive: true } && !navigation.GetProgressionAdviceAlreadyOpened())
        {
            // Removing the handler first keeps it subscribed once, even after repeated clicks. Two
            // subscriptions would consume the gift twice.
            StopWaitingForConfirmation();
            UIWrapper.OnPopupHidden += OnPopupHidden;
            UIWrapper.OpenPopup<UILiveMatchProgressionConfirmPopup>();
        }
        else
            ConsumeGiftFeedback(matches.GetMatches<MatchScheduleData>(sortedByDate: true).FirstOrDefault()?.Id ?? "");
    }

    /// <summary>
    /// Runs for whichever popup hides, so others are ignored and the wait goes on. An empty
    /// destination leaves the gift uncollected.
    /// </summary>
    void OnPopupHidden(UIPopup popup)
    {
        if (popup is not UILiveMatchProgressionConfirmPopup)
            return;
        StopWaitingForConfirmation();
        var matchId = Navigation!.GetMatchIdProgressionDestination();
        // Cleared after reading, so that a later confirmation can't pick up this match again.
        Navigation.SetMatchIdProgressionDestination("");
        if (!string.IsNullOrEmpty(matchId) && IsConnected)
            ConsumeGiftFeedback(matchId);
    }

    /// <summary>
    /// Removing a handler that isn't subscribed does nothing, so this may be called at any time.
    /// </summary>
    void StopWaitingForConfirmation() => UIWrapper.OnPopupHidden -= OnPopupHidden;

    void ConsumeGiftFeedback(string matchId)
    {
        if (Gift.ProductId == "progression")
            ProgressionEffect.Play(product.Rect.World, UIWrapper.CurrentPage!.Node);
        else
            FlyToHeader(Gift.ProductId, Gift.Quantity, product);
        VXEventDispatcher.Get().Invoke(Event.OnCollectButtonClick);
        Managers.Get<MiniGameManager>()?.Get<GiftingMinigame>()?.ConsumeGift(Gift.GiftId, matchId);
        GR_Analytics.Instance?.OnGiftInteraction(Gift);
        // Reads the collected state from the inbox again, so it has to follow ConsumeGift.
        ShowCollected();
    }
}
