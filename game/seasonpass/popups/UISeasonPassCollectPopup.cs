/*
 * Shows the prize that the navigation store holds, and runs its claim from the click to the reply.
 * OnShowStart reads the prize into data and prizeData, which the later steps rely on. Collect
 * sends the claim at once, except that yards first need a target match, and a live match also
 * needs the answer of a confirmation popup, which OnPopupHidden reads. The reply arrives through
 * Season.OnSeasonPrizeClaimed and starts PlayCollect, which shows the effect and closes the popup.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>Claims the prize of the rank in the navigation store. A prize of yards goes to a match of the player's team.</summary>
public sealed class UISeasonPassCollectPopup : UISeasonPopup
{
    const float DelayBeforePopupClose = 1.5f;

    static readonly Template progressionEffect = SeasonPointsEffect.Of("FX_CollectPassProgressionAnim", "progression");

    public Image productIcon = null!;
    public LocalizedRichText productAmount = null!;
    public UIButtonWrapper collectButton = null!;
    public UILoadingPanel loadingPanel = null!;

    SeasonPassData? data;
    /// <summary>
    /// Null when no prize has an amount of at least 1; PlayCollect then closes without an effect or
    /// a pause.
    /// </summary>
    PrizeData? prizeData;
    Routine? collecting;

    public enum Event { OnSeasonProgressionCollect }

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    static CurrencyFeedbackManager? Feedback => Managers.Get<CurrencyFeedbackManager>();

    /// <summary>
    /// Ignored while PlayCollect runs, because that routine closes the popup itself.
    /// </summary>
    public override void OnCloseButton()
    {
        if (!collecting.IsRunning())
            base.OnCloseButton();
    }

    public void Collect()
    {
        // The panel is locked from the first click on.
        if (data is null || !panelButton!.Interactable)
            return;
        loadingPanel.EnableLoading(true);
        panelButton.Interactable = false;
        // Removes a match chosen for an earlier claim; the branches for yards set it again.
        Season.TargetMatchForProgression = "";
        if (!data.ToClaim.PrizeData.Any(IsYards))
            SendClaim();
        else if (Navigation?.GetLastLiveMatchData() is { IsLive: true } live)
        {
            Season.TargetMatchForProgression = live.Id;
            // Removing the handler first keeps a single subscription however often this branch
            // runs. The claim itself waits for OnPopupHidden.
            UIWrapper.OnPopupHidden -= OnPopupHidden;
            UIWrapper.OnPopupHidden += OnPopupHidden;
            UIWrapper.OpenPopup<UILiveMatchProgressionConfirmPopup>();
        }
        else if (Managers.Get<MatchesManager>()?.GetMatches<MatchScheduleData>(sortedByDate: true).Find(match => !match.HasFinished) is { } next)
        {
            // The list is sorted by date, so this is the earliest unfinished match. Without one,
            // the popup closes and no claim is sent.
            Season.TargetMatchForProgression = next.Id;
            SendClaim();
        }
        else
            Close();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        collectButton.AddListener(Collect);
        Season.OnSeasonPrizeClaimed += OnSeasonPrizeClaimed;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Season asserts that the manager exists, which need not hold during teardown, so this
        // asks for it with a null check.
        GR_SeasonManager.Get()?.OnSeasonPrizeClaimed -= OnSeasonPrizeClaimed;
    }

    protected override void OnEnabled()
    {
        var season = Season;
        // The local copy makes sure that the handler is removed from the same manager that it was
        // added to.
        SubscribeUntilDisabled(() => season.OnClaimPrizeFailed += Close, () => season.OnClaimPrizeFailed -= Close);
    }

    protected override void OnDisabled() => UIWrapper.OnPopupHidden -= OnPopupHidden;

    protected override void OnShowStart()
    {
        ShowButtons(true);
        panelButton!.Interactable = true;
        data = Navigation?.GetSeasonPassRewardData();
        loadingPanel.EnableLoading(data is null);
        // With amounts 0 and 5 this picks the second prize. If none qualifies, the next line shows
        // zero energy, but prizeData stays null.
        prizeData = data?.ToClaim.PrizeData.FirstOrDefault(prize => prize.Amount >= 1);
        ShowProduct(prizeData ?? new("energy", 0));
        ApplyColours(gold: data is { ToClaim.Type: not PrizeType.FREE });
        collectButton.SetText(Season.HasExpired ? "season_expired" : "collect_label");
        collectButton.Interactable = !Season.HasExpired;
        collectButton.SetButtonGrayScale(Season.HasExpired);
    }

    static bool IsYards(PrizeData prize) => prize.Id.ConvertToProduct() == Product.Progression;

    void ShowProduct(PrizeData prize)
    {
        productAmount.Text = prize.IsLevelUp ? SeasonTexts.Amount(prize) : $"{SeasonTexts.Amount(prize)} {SeasonTexts.NameOf(prize)}";
        var sprite = Season.GetBundleData()?.SharedData?.GetSharedSpriteData(prize.Id, prize.Amount);
        productIcon.Sprite = sprite?.Icon;
        productAmount.GetTMP().Color = sprite?.Color ?? GoldPassHighlightColor;
    }

    void ShowButtons(bool show)
    {
        collectButton.Node.SetActive(show);
        closeButton!.Node.SetActive(show);
    }

    void SendClaim() => Season.SendClaimPrizeRequest(data!.Rank, data.ToClaim.Type);

    /// <summary>
    /// Goes past the check in OnCloseButton, so that PlayCollect can close the popup while it is
    /// still running.
    /// </summary>
    void Close() => UIWrapper.ClosePopup(this);

    /// <summary>The confirmation leaves its answer in the navigation store.</summary>
    void OnPopupHidden(UIPopup popup)
    {
        if (popup is not UILiveMatchProgressionConfirmPopup)
            return;
        UIWrapper.OnPopupHidden -= OnPopupHidden;
        // An empty answer, or no navigation manager, ends without a claim. Any other value only
        // serves as a yes, since Collect has already set the target match.
        if (string.IsNullOrEmpty(Navigation?.GetMatchIdProgressionDestination()))
        {
            Close();
            return;
        }

        Navigation.SetMatchIdProgressionDestination("");
        SendClaim();
    }

    void OnSeasonPrizeClaimed(ClaimedPrize prize)
    {
        // The reply can arrive after this popup was closed, or opened for another rank.
        if (!IsOn || prize.Rank != data?.Rank || collecting.IsRunning())
            return;
        ShowButtons(false);
        loadingPanel.EnableLoading(false);
        loadingPanel.ForceStop();
        collecting = StartRoutine(PlayCollect());
    }

    static string CurrencyOf(PrizeData prize) => prize.IsLevelUp ? "xp" : prize.Id;

    IEnumerator PlayCollect()
    {
        if (prizeData is not null)
        {
            // The routine waits for the yards effect, but not for the currency feedback, which has
            // just the pause below to play in.
            if (IsYards(prizeData))
                yield return SeasonPointsEffect.Play(progressionEffect, productIcon.Rect.World, Node, Event.OnSeasonProgressionCollect);
            else
                Feedback?.AddCurrency((uint)prizeData.Amount, CurrencyOf(prizeData), productIcon.Rect.World, CurrencyFeedbackType.FullAnimation);
            yield return Wait.Seconds(DelayBeforePopupClose);
        }

        Close();
    }
}
