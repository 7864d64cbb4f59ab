/*
 * Runs the season page: header, art, countdown, gold-pass offer and the list, whose sequences are
 * in the other half of the class. OnCreated wires the buttons and animations once, OnEnabled
 * subscribes until the page is disabled, and OnShowStart resets the page, draws it and starts a
 * pending rank-up. ShowSeason redraws everything and remembers the season and pass it drew, which
 * OnSeasonStatusChanged compares to choose between a rebuild and a light refresh. Claims and
 * countdown ticks update only the header parts.
 */
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>The current season: its ranks along a track that fills from the bottom, its countdown, and the offer of the gold pass.</summary>
public sealed partial class UISeasonPassPage : UIPage, GR_InAppsPricesRefreshListener
{
    public SeasonPassListAdapter listAdapter = null!;
    public Node scrollerArea = null!;
    public SeasonPointsTag seasonPointTag = null!;
    public UIButtonWrapper infoButton = null!;
    public UIButtonWrapper backButton = null!;
    public UIButtonWrapper buyButton = null!;

    public Image ground = null!;

    /// <summary>The stadium, and its copies that fill a wide window.</summary>
    public List<Image> seasonBg = [];
    public Image seasonTitle = null!;
    public LocalizedRichText seasonTitleText = null!;
    public LocalizedRichText seasonName = null!;
    public LocalizedRichText seasonLowerBannerText = null!;

    public LocalizedRichText timer = null!;
    public LocalizedRichText seasonTimerExpire = null!;
    public Node seasonTimerNotification = null!;
    public Node seasonTimerIcon = null!;

    public Node incentiveSection = null!;
    public ClipPlayer incentiveSectionAnim = null!;
    public Image incentiveBadgeBg = null!;
    public LocalizedRichText incentiveDescription = null!;

    /// <summary>The season and the pass for which the list was built.</summary>
    (string SeasonId, bool IsPremiumUser) shown;

    public override BaseState MacroState => new SeasonState();

    public override bool HasFooter => false;

    static GR_SeasonManager Season => GR_SeasonManager.Get()!;

    public override void OnBackButton() => UIWrapper.OpenPage<UIMainPage>();

    /// <summary>
    /// Also called by every countdown update, so the buy button follows the state of the season as
    /// well as the prices.
    /// </summary>
    public void RefreshPrices() => buyButton.EnableIfPassIsAvailable();

    protected override void OnCreated()
    {
        backButton.AddListener(OnBackButton);
        infoButton.AddListener(UIWrapper.OpenPopup<UISeasonPointsInfoPopup>);
        buyButton.AddListener(UIWrapper.OpenPopup<UISeasonUpsellingPopup>);
        listAdapter.OnBarFilled += OnBarFilled;
        // Activating the node is enough to play the celebration, because its player starts when
        // enabled.
        listAdapter.OnRankUpBarEnded += () => rankUnlockAnim.Node.SetActive(true);
        // Both celebrations lift the block, though only the rank-up sequence sets it. Lifting it
        // twice does no harm.
        passUnlockAnim.OnAnimationEnd += () => BlockInput(false);
        rankUnlockAnim.OnAnimationEnd += () => BlockInput(false);
    }

    protected override void OnEnabled()
    {
        // Captured so that each handler is removed from the same manager it was added to.
        var season = Season;
        SubscribeUntilDisabled(() => season.OnSeasonPrizeClaimed += OnSeasonPrizeClaimed, () => season.OnSeasonPrizeClaimed -= OnSeasonPrizeClaimed);
        SubscribeUntilDisabled(() => season.OnSeasonStatusChanged += OnSeasonStatusChanged, () => season.OnSeasonStatusChanged -= OnSeasonStatusChanged);
        SubscribeUntilDisabled(() => season.OnPlayerBecomePremium += OnPlayerBecomePremium, () => season.OnPlayerBecomePremium -= OnPlayerBecomePremium);
        // A change of language rebuilds the whole page, list included, because the rows hold
        // finished texts.
        this.FollowLanguage(ShowSeason);
        this.CountDown(() => Season.RoundedSecondsLeft, ShowCountdown);
        SubscribeUntilDisabled(
            () => PlayerData.OnUserLevelUpOnSeasonClaim += listAdapter.RefreshPrizeData, () => PlayerData.OnUserLevelUpOnSeasonClaim -= listAdapter.RefreshPrizeData);
        this.FollowPrices();
    }

    protected override void OnShowStart()
    {
        // The page may have been hidden in the middle of a sequence, so the block and both
        // celebrations are put back to rest before anything is drawn.
        BlockInput(false);
        passUnlockAnim.Node.SetActive(false);
        rankUnlockAnim.Node.SetActive(false);
        ShowSeason();
        // Read after ShowSeason, which decides whether the offer is visible. Pass owners therefore
        // send no impression.
        if (incentiveSection.ActiveSelf)
            GR_Analytics.Instance?.OnSeasonPassImpression("SeasonPassPageIncentiveSection");
        if (Season.State != GR_SeasonManager.SeasonState.INACTIVE && Season.ShouldSeeWelcomePopup)
        {
            UIWrapper.OpenPopup<UISeasonSummaryPopup>();
            // Marked as soon as the popup opens, not when it closes.
            Season.UpdateWelcomePopupSeen();
        }

        Season.SetNewRewardsBool(false);
        // Comes last, because the sequence needs the list that ShowSeason built. It waits until no
        // popup is open, so the welcome popup is read first.
        if (Season.RankUp)
            StartRoutine(PlayRankUp());
    }

    /// <summary>A rank-up that was not shown is not shown later.</summary>
    protected override void OnHideEnd() => Season.RankUp = false;

    void ShowSeason()
    {
        shown = (Season.SeasonId, Season.IsPremiumUser);
        // Goes before BuildList, since it changes the height of the area in which the list scrolls
        // to a row.
        ShowIncentive();
        ShowHeader();
        ShowArt();
        BuildList();
    }

    void ShowIncentive()
    {
        incentiveSection.SetActive(!Season.IsPremiumUser);
        // Raises the lower edge of the list by the height of the offer, or lets the list reach the
        // bottom for a pass owner.
        scrollerArea.Rect.OffsetMin = scrollerArea.Rect.OffsetMin with { Y = Season.IsPremiumUser ? 0 : incentiveSection.Rect.Height };
    }

    void ShowHeader()
    {
        seasonName.GenericTextReplacement(Season.SeasonId);
        seasonTitleText.SetLocalizationId(Season.GetConfigurationData()?.SeasonNameId);
        seasonLowerBannerText.SetLocalizationId(Season.IsInCountdownState ? "season_page_description_claim" : "season_page_description");
        // The caption depends on the prizes left to claim, which is why every claim redraws the
        // header.
        seasonTimerExpire.SetLocalizationId(Season.GetNumberOfClaimablePrizes() > 0 ? "joinrequest_expires_in" : "season_start");
        ShowCountdown();
    }

    void ShowCountdown()
    {
        seasonTimerNotification.SetActive(Season.IsInCountdownState);
        seasonTimerIcon.SetActive(!Season.IsInCountdownState);
        // The caption needs time left to count, so it goes away at expiry while the notification
        // icon can stay.
        seasonTimerExpire.Node.SetActive(Season.IsInCountdownState && !Season.HasExpired);
        // The ticket in the offer stops pulsing once the season has expired.
        incentiveSectionAnim.Enabled = !Season.HasExpired;
        if (Season.HasExpired)
            timer.SetLocalizationId("season_expired");
        else
            timer.Text = SeasonTexts.TimeLeft(Season.RoundedSecondsLeft);
        RefreshPrices();
    }

    /// <summary>
    /// Without a bundle the page keeps the look it already has.
    /// </summary>
    void ShowArt()
    {
        if (Season.GetBundleData() is not { } art)
            return;
        ground.Sprite = new PageGround(new(art.bgSeasonColor, art.RowBgGradientColor, 0.45f, art.mainBgColor));
        seasonBg.ForEach(copy => copy.Sprite = art.MainPageBg);
        seasonTitle.Sprite = art.MainBgTitle;
        incentiveBadgeBg.Color = art.badgeBgColor;
        // Only the rank celebration takes the season's colour; the gold one keeps the yellow from
        // its build.
        rankUnlockAnim.glow.Color = art.RowBgColor;
        incentiveDescription.Highlight(art.premiumTitleColor);
    }

    void OnSeasonPrizeClaimed(ClaimedPrize prize) => ShowHeader();

    /// <summary>
    /// An inactive season closes the page. Another season or pass rebuilds it: a page drawn without
    /// the pass is drawn again once the player has it. Otherwise only the header and, when no
    /// sequence is running, the rows are refreshed.
    /// </summary>
    void OnSeasonStatusChanged(bool userChanged)
    {
        if (Season.State == GR_SeasonManager.SeasonState.INACTIVE)
            UIWrapper.OpenPage<UIMainPage>();
        else if (shown != (Season.SeasonId, Season.IsPremiumUser))
            // A reconnection has brought another season, or the pass.
            ShowSeason();
        else
        {
            ShowHeader();
            // A prize whose claim got no reply may have been paid. A rank-up updates the rows itself.
            if (!Season.RankUp && !inputBlocker.ActiveSelf)
                listAdapter.Refresh();
        }
    }
}
