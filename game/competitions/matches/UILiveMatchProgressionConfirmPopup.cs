/*
 * Asks the player to send a reward to the match being played. OnShowStart takes the match from the
 * navigation manager and fills in both teams. Confirming writes the match id back there, while
 * declining writes nothing. If the match ends with a known score while the question is open,
 * OnMatchEnded takes the confirm button away.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>
/// Asks whether a reward of yards should go to the live match. When it has closed, the opener reads the answer from
/// <see cref="GR_NavigationManager.GetMatchIdProgressionDestination"/>, which stays empty if the player declined.
/// </summary>
public sealed class UILiveMatchProgressionConfirmPopup : UIPopup
{
    public LocalizedRichText titleText = null!;
    public Image headerBg = null!;
    public List<Image> frames = [];
    public UIMatchSide firstTeamInfo = null!;
    public UIMatchSide secondTeamInfo = null!;
    public UIButtonWrapper confirmButton = null!;
    public UIButtonWrapper cancelButton = null!;

    MatchData? liveMatchData;

    public string MatchID { get; private set; } = "";

    public string LeagueID { get; private set; } = "";

    /// <summary>
    /// Both conditions must hold: no popup or the season pass one is open, and the page's state is
    /// one of the two named. "or" joins patterns and so binds tighter than &amp;&amp;. Without a
    /// page the result is false.
    /// </summary>
    public override bool CanBeTriggered => UIWrapper.CurrentPopup is null or UISeasonPassCollectPopup && UIWrapper.CurrentPage?.MacroState is SeasonState or NotificationsState;

    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    /// <summary>
    /// Declining closes all popups, whereas confirming closes only this one.
    /// </summary>
    public override void OnCloseButton() => UIWrapper.CloseAllPopups();

    /// <summary>Replaces the standard colours with those of a season.</summary>
    public void SetSeasonColors(SKColor frame, SKColor headerStart, SKColor headerEnd, SKColor title)
    {
        frames.ForEach(image => image.Color = frame);
        // The cast needs the header to hold a Plate, as the layout gives it. "with" copies that
        // plate, so its rounded corners survive the new colours.
        headerBg.Sprite = (Plate)headerBg.Sprite!.Picture with { Face = new(headerStart, headerEnd) };
        titleText.GetTMP().Color = title;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.AddListener(OnConfirmButton);
        cancelButton.AddListener(OnCloseButton);
    }

    protected override void OnEnabled()
    {
        var matches = Managers.Get<MatchesManager>()!;
        SubscribeUntilDisabled(() => matches.OnMatchEnded += OnMatchEnded, () => matches.OnMatchEnded -= OnMatchEnded);
    }

    protected override void OnShowStart()
    {
        Navigation.SetProgressionAdviceAlreadyOpened(true);
        if (GR_SeasonManager.Get()?.GetBundleData() is { } art)
            SetSeasonColors(art.premiumFrameColor, art.premiumTitleBgStartColor, art.premiumTitleBgEndColor, art.premiumTitleColor);
        // OnMatchEnded may have hidden the button during an earlier showing.
        confirmButton.Node.SetActive(true);
        liveMatchData = Navigation.GetLastLiveMatchData();
        // A match that is no longer live counts as none: both ids become empty and the team sides
        // are set up with null.
        var match = liveMatchData is { IsLive: true } ? liveMatchData : null;
        (MatchID, LeagueID) = (match?.Id ?? "", match?.MatchLeagueDetails.LeagueId ?? "");
        firstTeamInfo.Setup(match?.FirstTeam, Palette.Chalk);
        secondTeamInfo.Setup(match?.SecondTeam, Palette.Chalk);
    }

    void OnConfirmButton()
    {
        if (liveMatchData is not null)
            Navigation.SetMatchIdProgressionDestination(liveMatchData.Id);
        UIWrapper.ClosePopup<UILiveMatchProgressionConfirmPopup>();
    }

    void OnMatchEnded(string matchId)
    {
        // Other matches may end meanwhile, and an end without a stored score does not count yet.
        if (matchId != MatchID || Managers.Get<MatchesManager>()!.GetEndedMatchScore(matchId) is null)
            return;
        // The question stays open, but can only be declined.
        confirmButton.Node.SetActive(false);
        UIWrapper.ClosePopup<UILiveRewardPopup>();
    }
}
