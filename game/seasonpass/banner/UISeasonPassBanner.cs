/*
 * Shows the season's state on the home page, reading it from GR_SeasonManager on each refresh.
 * Setup applies the art, names and badges, lets ShowLayout choose the visible containers, and then
 * saves the rank and points for the next comparison. An animated fill runs as barRoutine; when it
 * ends, FillBar calls ShowLayout again without animation, which settles the final layout.
 * ShowCountdowns is run by ShowLayout and also by the countdown that OnEnabled starts, so it must
 * work without a preceding Setup.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using static Gridora.SeasonPass.GR_SeasonManager.SeasonState;

namespace Gridora.SeasonPass;

/// <summary>
/// The season on the home page. It has three layouts: the progress towards the next rank, prizes that wait, and the time until the
/// next season.
/// </summary>
public sealed class UISeasonPassBanner : Component
{
    const float BarSeconds = 1;

    public UIButtonWrapper button = null!;
    public Image background = null!;
    public Image picture = null!;
    public Image frame = null!;
    public Image parallaxForeground = null!;
    public Image title = null!;
    public LocalizedRichText titleText = null!;
    public LocalizedRichText seasonName = null!;
    public Node premiumBadge = null!;
    public Node freeBadge = null!;

    /// <summary>The number of claimable prizes.</summary>
    public LocalizedRichText notifications = null!;
    public Node topCountdownContainer = null!;
    public LocalizedRichText topCountdown = null!;

    public Node progressBarContainer = null!;
    public BarSetupper progressBar = null!;
    public LocalizedRichText progressBarText = null!;
    public Node productContainer = null!;
    public Image productIcon = null!;
    public LocalizedRichText productAmount = null!;

    public Node claimRewardContainer = null!;
    public Node startDateContainer = null!;
    public LocalizedRichText countdown = null!;

    /// <summary>
    /// Set only while a fill is under way, so a value found in OnEnabled means that the fill was
    /// cut off.
    /// </summary>
    Routine? barRoutine;

    /// <summary>The rank last shown, from which the next animation starts.</summary>
    public int LastBannerRank { get; private set; }

    public int LastBannerPoints { get; private set; }

    static GR_SeasonManager Season => GR_SeasonManager.Get()!;

    static int SecondsLeft => (int)Season.SecondsLeft;

    public void Setup(bool animate)
    {
        ShowArt();
        seasonName.GenericTextReplacement(Season.SeasonId);
        titleText.SetLocalizationId(Season.GetConfigurationData()?.SeasonNameId);
        premiumBadge.SetActive(Season.IsPremiumUser);
        freeBadge.SetActive(!Season.IsPremiumUser);
        button.Interactable = Season.State is ACTIVE or EXTENDED;
        ShowLayout(animate && IsOn);
        // Must follow ShowLayout, which compares the current rank with LastBannerRank. Saved
        // earlier, the two would be equal and no rank-up would show.
        UpdateLastPointsSaved();
    }

    public void UpdateLastPointsSaved() => (LastBannerRank, LastBannerPoints) = (Season.ActualProgressionData.Rank, Season.GetActualProgressionPointsClamped());

    protected override void OnCreated() => button.AddListener(() => UIWrapper.OpenPage<UISeasonPassPage>());

    protected override void OnEnabled()
    {
        this.FollowLanguage(() => ShowLayout(animate: false));
        this.CountDown(() => SecondsLeft, ShowCountdowns);
        // The banner is deactivated when it scrolls out of view, which ends its animation halfway.
        if (barRoutine is not null)
            ShowLayout(animate: false);
    }

    void ShowArt()
    {
        // Without a bundle the sprites and colours stay as they were, and Setup still goes on to
        // the texts and the layout.
        if (Season.GetBundleData() is not { } art)
            return;
        (title.Sprite, picture.Sprite) = (art.MainBgTitle, art.MenuImg);
        (background.Color, frame.Color) = (art.mainBgColor, art.frameColor);
        parallaxForeground.Color = art.mainBgColor;
        progressBar.ChangeForegroundColor(art.ProgressBarBgColor);
        var text = progressBarText.GetTMP();
        (text.Color, text.Material) = (art.ProgressBarValueTextColor, art.mainBarTextMaterial);
        (text.OutlineColor, text.OutlineWidth) = (Season.SeasonCompleted ? art.ProgressBarRankTextColor : art.premiumTitleColor, 2);
    }

    void ShowLayout(bool animate)
    {
        Stop(barRoutine);
        barRoutine = null;
        var claimable = Season.GetNumberOfClaimablePrizes();
        var isComingSoon = Season.State == COMINGSOON || (Season.State == EXTENDED && claimable == 0);
        // The last condition reads the bar's container before it is switched below: if the bar is
        // on screen and an animation is wanted, the bar fills first, and the claim layout waits
        // for the call at the end of FillBar. In the extended state, 2 claimable prizes are enough
        // to show it; an active season also needs NewRewards.
        var showsClaim = !isComingSoon && claimable > 0 && (Season.NewRewards || Season.State == EXTENDED) && !(animate && progressBarContainer.ActiveSelf);
        notifications.Text = $"{claimable}";
        notifications.Node.Parent!.SetActive(claimable > 0 && Season.State == ACTIVE);
        topCountdownContainer.SetActive(!isComingSoon);
        startDateContainer.SetActive(isComingSoon);
        claimRewardContainer.SetActive(showsClaim);
        progressBarContainer.SetActive(!isComingSoon && !showsClaim);
        // Needs startDateContainer to be switched already, because it skips the start text while
        // that is hidden.
        ShowCountdowns();

        // From saved rank 3 to rank 4, the bar first fills to the end while the product shown
        // before stays. FillBar's closing call then shows the prize and fill of rank 4.
        var isRankUp = animate && progressBarContainer.ActiveSelf && Season.ActualProgressionData.Rank > LastBannerRank;
        if (!isRankUp)
        {
            var next = isComingSoon ? null : Season.Ranks.GetValueOrDefault(Season.ActualProgressionData.Rank);
            ShowPrize(next is null ? null : showsClaim ? Season.ClaimableRanks.First() : new SeasonPassData(next));
        }

        if (progressBarContainer.ActiveSelf)
            ShowBar(animate, isRankUp);
    }

    void ShowPrize(SeasonPassData? rank)
    {
        var prize = rank?.Shown.PrizeData.ElementAtOrDefault(0);
        productIcon.Sprite = prize is null ? null : Season.GetBundleData()?.SharedData?.GetSharedSpriteData(prize.Id, prize.Amount)?.Icon;
        productAmount.Text = prize is null ? "" : SeasonTexts.Amount(prize);
        productContainer.SetActive(productIcon.Sprite is not null);
    }

    void ShowBar(bool animate, bool isRankUp)
    {
        var (_, step, cap, _) = Season.ActualProgressionData;
        var isFull = isRankUp || Season.SeasonCompleted;
        if (Season.SeasonCompleted)
            progressBarText.SetLocalizationId("season_pass_progress_completed");
        else
            progressBarText.Text = $"{(isFull ? cap : step)}/{cap}";
        // The minimum of 1 avoids a division by zero when the progression is all zeros. A step of
        // 30 with a cap of 120 gives 0.25.
        var target = isFull ? 1 : step / (float)Math.Max(1, cap);
        if (animate)
            barRoutine = StartRoutine(FillBar(target));
        else
            progressBar.FillValue = target;
    }

    IEnumerator FillBar(float target)
    {
        // Each frame starts from the current fill, not from the first one, so the weights
        // compound: frames of 0.1 s close 0, then 10, then 20 percent of the remaining gap. The
        // loop may stop just short of the target.
        for (var elapsed = 0f; elapsed < BarSeconds; elapsed += Time.Delta)
        {
            progressBar.FillValue = float.Lerp(progressBar.FillValue, target, elapsed / BarSeconds);
            yield return null;
        }

        // Moves on to the waiting prizes, or to the new rank.
        barRoutine = null;
        // The field is cleared first, so that ShowLayout does not stop the routine that is calling
        // it.
        ShowLayout(animate: false);
    }

    void ShowCountdowns()
    {
        topCountdown.Text = Season.State == ACTIVE ? SeasonTexts.TimeLeft(SecondsLeft) : SeasonTexts.LongTimeLeft(SecondsLeft);
        if (!startDateContainer.ActiveSelf)
            return;
        countdown.SetLocalizationId(SecondsLeft < 1 ? "season_starts_in_a_few_moments" : "season_pass_starts_in");
        countdown.Highlight(Season.GetBundleData()?.countdownColor ?? countdown.GetTMP().Color, toUpper: false, SeasonTexts.FullTimeLeft(SecondsLeft));
    }
}
