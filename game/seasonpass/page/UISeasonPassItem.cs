/*
 * Shows one rank in the list and reacts to claims, rank-ups and the purchase of the pass. The list
 * gives the row its adapter through SetListReference, then calls Setup with data and an index,
 * possibly many times for the same row. Setup resets what the previous rank left behind,
 * subscribes once, and draws colours, prize, track and button from the data. Later events refresh
 * the data status first and then redraw, because the drawing methods read only the stored status.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>The row of one rank: its prize, and its piece of the track.</summary>
public sealed partial class UISeasonPassItem : UIBaseItem
{
    static readonly SKColor lockedImageColor = Palette.Rgb(0xC8BFAE), claimedImageColor = Palette.Rgb(0x8C8C99);

    /// <summary>
    /// The prize grows for 0.25 seconds, and at its largest the event redraws it with its new
    /// status. It then shrinks back, so the change of look is hidden in the movement.
    /// </summary>
    static readonly Clip rankUnlockClip = Clip.Of("rank unlocks", 0.6f)
        .Scale("Prize", 1, 1.06f, Ease.OutCubic, 0, 0.25f).Event(0.25f, nameof(OnRankUpEvent)).Scale("Prize", 1.06f, 1, Ease.OutCubic, 0.25f);

    static readonly Clip premiumUnlockClip = Clip.Of("gold prize unlocks", 0.5f).Scale("Prize", 1, 1.05f, Ease.OutCubic, 0, 0.2f).Scale("Prize", 1.05f, 1, Ease.OutCubic, 0.2f);

    public Node container = null!;
    public Image ground = null!;

    /// <summary>The plate of a gold prize, or the highlight of the last rank reached.</summary>
    public Image itemBg = null!;
    public Image icon = null!;
    public LocalizedRichText quantity = null!;
    public LocalizedRichText productName = null!;

    /// <summary>The threshold, on the marker's two looks.</summary>
    public List<LocalizedRichText> pointsTexts = [];
    public LocalizedRichText pointsToGo = null!;
    public LocalizedRichText pointsToGoCaption = null!;

    /// <summary>The look of a prize that can be claimed.</summary>
    public Node balloon = null!;

    /// <summary>The lock on a gold prize.</summary>
    public Node premiumImage = null!;
    public ClipPlayer checkMarkAnim = null!;
    public ClipPlayer itemContainerAnim = null!;
    public UISeasonItemFeedbacks seasonItemFeedbacks = null!;
    public UIButtonWrapper claimButton = null!;

    SeasonPassListAdapter listAdapter = null!;
    SeasonPassData? currentData;
    /// <summary>
    /// Kept so that a new flash can stop the one before it.
    /// </summary>
    Routine? flash;
    /// <summary>
    /// Green until SetColours finds the art of the season.
    /// </summary>
    SKColor currentBarColor = Palette.Green.Dark;
    int scrollIndex;
    bool isSubscribed;
    /// <summary>
    /// Set by UpdateClaimButton and read at the tap, so OnClaim asks the season again before it
    /// opens the claim popup.
    /// </summary>
    bool canClaim;

    /// <summary>The rank being worked towards, or the one that the rank-up sequence is about to reach.</summary>
    bool isNext;

    static GR_SeasonManager Season => GR_SeasonManager.Get()!;

    /// <summary>
    /// Needs data. It follows the prize shown now, so it describes the row and not the player's
    /// pass.
    /// </summary>
    bool IsPremium => currentData!.Shown.Type != PrizeType.FREE;

    /// <summary>-1 without data.</summary>
    public int GetRank() => currentData?.Rank ?? -1;

    public void SetListReference(SeasonPassListAdapter adapter) => seasonItemFeedbacks.ListAdapter = listAdapter = adapter;

    public override void Setup(IListItemData item, int index)
    {
        // A routine or clip of the previous rank would otherwise go on in this row, and a clip
        // stopped halfway leaves its scale behind.
        StopAll();
        itemContainerAnim.Stop();
        container.Rect.Scale = System.Numerics.Vector3.One;
        currentData = (SeasonPassData)item;
        // The prize may have been claimed or unlocked while the row was out of view.
        currentData.UpdateDataStatus();
        seasonItemFeedbacks.ListIndex = scrollIndex = index;
        // With ShownRank 5, the row of rank 5 is next and the row of rank 4 is the last one
        // reached.
        isNext = Season.ShownRank == currentData.Rank;
        Subscribe();
        foreach (var text in pointsTexts)
            text.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)currentData.Points);
        // Colours come before the track, and the index was set above, because SetupTrack looks up
        // the neighbouring ranks by it.
        SetColours();
        SetCurrentRewardUI(currentData.Shown, animateClaim: false);
        SetupTrack();
        UpdateClaimButton();
    }

    /// <summary>
    /// A tap on a prize that can't be claimed explains why: a gold prize without the pass opens the
    /// offer, and anything else opens the points info. A claimable prize opens the collect popup,
    /// unless the season no longer allows the claim, when nothing happens.
    /// </summary>
    public void OnClaim()
    {
        if (currentData is null)
            return;
        if (!canClaim && IsPremium && !Season.IsPremiumUser)
            UIWrapper.OpenPopup<UISeasonUpsellingPopup>();
        else if (!canClaim)
            UIWrapper.OpenPopup<UISeasonPointsInfoPopup>();
        else if (Season.IsPrizeClaimable(currentData.Rank, currentData.ToClaim.Type))
        {
            // The popup takes no argument, so the data is handed over before it opens.
            Managers.Get<GR_NavigationManager>()?.SetSeasonPassRewardData(currentData);
            UIWrapper.OpenPopup<UISeasonPassCollectPopup>();
        }
    }

    [Callable]
    public void OnRankUpEvent() => SetCurrentRewardUI(currentData!.Shown, animateClaim: false);

    protected override void OnCreated() => claimButton.AddListener(OnClaim);

    void Subscribe()
    {
        // Setup runs again for each new rank, and a second subscription would make every handler
        // run twice.
        if (isSubscribed)
            return;
        // Captured so that the handlers are removed from the same objects they were added to.
        var (season, list) = (Season, listAdapter);
        SubscribeUntilDisabled(
            () =>
            {
                isSubscribed = true;
                season.OnPlayerBecomePremium += OnPlayerBecomePremium;
                season.OnSeasonPrizeClaimed += OnSeasonPrizeClaimed;
                list.OnRankUp += OnRankUp;
                list.OnRankUpBarEnded += OnRankUpBarEnded;
                list.OnPlayerLevelUp += OnPlayerLevelUp;
            },
            () =>
            {
                isSubscribed = false;
                season.OnPlayerBecomePremium -= OnPlayerBecomePremium;
                season.OnSeasonPrizeClaimed -= OnSeasonPrizeClaimed;
                list.OnRankUp -= OnRankUp;
                list.OnRankUpBarEnded -= OnRankUpBarEnded;
                list.OnPlayerLevelUp -= OnPlayerLevelUp;
            });
    }

    void SetColours()
    {
        // Decided before the art is looked up, so the highlight is right even without a bundle.
        itemBg.Node.SetActive(IsPremium || Season.ShownRank == currentData!.Rank + 1);
        if (Season.GetBundleData() is not { } art)
            return;
        var plate = Plate.Slab with { Face = new(art.RowBgColor, art.RowBgGradientColor), Lip = new(8, art.mainBgColor), Shadow = default };
        ground.Sprite = plate;
        itemBg.Sprite = IsPremium ? Plate.GoldPass with { Border = new(5, art.premiumFrameColor), Shadow = default } : plate with { Border = new(4, art.frameColor) };
        seasonItemFeedbacks.SetBarColor(currentBarColor = art.PrizeRowRankActiveColor);
    }

    /// <summary>
    /// Draws only the first prize of the track. Without one, the texts are blank and the icon is
    /// empty. The info can be of another track than Shown, as after a claim.
    /// </summary>
    void SetCurrentRewardUI(SeasonItemInfo info, bool animateClaim)
    {
        var prize = info.PrizeData.ElementAtOrDefault(0);
        quantity.Text = prize is null ? "" : SeasonTexts.Amount(prize);
        productName.Text = prize is null ? "" : SeasonTexts.NameOf(prize);
        // What a claimed share of a level was worth is not known after the next level.
        if (info.ItemStatus == ItemDataStatus.CLAIMED && prize is { IsExperience: true, IsLevelUp: false })
            (quantity.Text, productName.Text) = (productName.Text, "");
        icon.Sprite = prize is null ? null : Season.GetBundleData()?.SharedData?.GetSharedSpriteData(prize.Id, prize.Amount)?.Icon;
        icon.Color = info.ItemStatus switch { ItemDataStatus.LOCKED => lockedImageColor, ItemDataStatus.CLAIMED => claimedImageColor, _ => SKColors.White };
        premiumImage.SetActive(info.ItemStatus == ItemDataStatus.LOCKED);
        // The status alone is not enough: a rank that the player has not been shown reaching stays
        // plain, even if its prize is already claimable.
        ShowBalloon(info.ItemStatus == ItemDataStatus.CLAIMABLE && currentData!.Rank < Season.ShownRank);

        // Only the rank in progress shows the remaining points. With a threshold of 500 and 420
        // points, the label says 80. The number is also worked out for the other rows, but their
        // label is hidden.
        var isAhead = Season.IsActive && info.ItemStatus == ItemDataStatus.UNCLAIMABLE && currentData!.Rank == Season.ActualProgressionData.Rank;
        pointsToGo.Node.Parent!.SetActive(isAhead);
        var points = currentData!.Points - Season.ActualProgressionData.Points;
        pointsToGo.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)points);
        pointsToGoCaption.ShowNumber("season_points_to_go", points);

        checkMarkAnim.Node.SetActive(info.ItemStatus == ItemDataStatus.CLAIMED);
        // Resets the check mark, so that a reused row shows it still and at full size unless this
        // claim is to be animated.
        checkMarkAnim.Stop();
        checkMarkAnim.Rect.Scale = System.Numerics.Vector3.One;
        if (animateClaim)
            checkMarkAnim.Play();
    }

    void ShowBalloon(bool show)
    {
        balloon.SetActive(show);
        quantity.GetTMP().Color = show ? Palette.Ink : IsPremium ? Season.GetBundleData()?.premiumFrameColor ?? Palette.Chalk : Palette.Chalk;
        productName.GetTMP().Color = show ? Palette.SecondInk : IsPremium ? Palette.Yellow.Lighter : Palette.SecondText;
    }

    void UpdateClaimButton()
    {
        canClaim = currentData!.Shown.ItemStatus == ItemDataStatus.CLAIMABLE && currentData.Rank < Season.ShownRank;
        // Stays on for prizes that can't be claimed yet, because OnClaim answers those taps with a
        // popup.
        claimButton.Interactable = currentData.Shown.ItemStatus != ItemDataStatus.CLAIMED;
    }

    void Flash()
    {
        Stop(flash);
        flash = StartRoutine(seasonItemFeedbacks.FlashCoroutine(currentBarColor));
    }

    /// <summary>
    /// Runs before the bar fills. It takes the highlight and the balloon off the next row, so that
    /// the unlock clip can reveal them afterwards.
    /// </summary>
    void OnRankUp()
    {
        if (!isNext)
            return;
        itemBg.Node.SetActive(IsPremium);
        ShowBalloon(false);
    }

    void OnRankUpBarEnded()
    {
        // Every subscribed row flashes, but only the row of the new rank goes on to unlock its
        // prize.
        Flash();
        if (!isNext)
            return;
        // Cleared first, so that another end of a bar does not unlock the same row again.
        isNext = false;
        // Must precede the clip, whose event draws the prize from this status.
        currentData!.UpdateDataStatus();
        itemContainerAnim.Play(rankUnlockClip);
        UpdateClaimButton();
    }

    void OnPlayerBecomePremium()
    {
        Flash();
        if (!IsPremium)
            return;
        currentData!.UpdateDataStatus();
        itemContainerAnim.Play(premiumUnlockClip);
        // Drawn at once, since this clip has no event that would do it later.
        SetCurrentRewardUI(currentData.Shown, animateClaim: false);
        UpdateClaimButton();
    }

    void OnSeasonPrizeClaimed(ClaimedPrize prize)
    {
        if (prize.Rank != currentData!.Rank)
            return;
        // Turned off even if the method returns below, so the prize can't be tapped again from
        // this row.
        claimButton.Interactable = false;
        if (!Season.GetPreviousItemStatus(prize.Rank, prize.PrizeType, out _))
            return;
        currentData.UpdateDataStatus();
        var info = currentData.Track(prize.PrizeType);
        // Stores the new status as the previous one, which the next comparison will start from.
        Season.SyncPreviousItemStatus(prize.Rank, prize.PrizeType, info.ItemStatus);
        SetCurrentRewardUI(info, animateClaim: true);
    }

    /// <summary>
    /// A level-up can change what an experience prize is worth, so its texts are written again.
    /// </summary>
    void OnPlayerLevelUp() => SetCurrentRewardUI(currentData!.Shown, animateClaim: false);
}
