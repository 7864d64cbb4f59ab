/*
 * Binds one match to a row that holds two prebuilt cards, one for a live match and one for all
 * other cases. Setup picks the card and fills it according to the kind of match and the tutorial
 * lock. Between bindings OnUpdate advances the countdown and the moving lead bar, using the card,
 * the last written second and the share values that Setup left behind. A press on the button leads
 * to the plays, the reward or the finished match.
 */
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>
/// A match row on the home page. It counts down to the kick-off, then to the end of each play, and finally shows the result. It
/// updates only the countdowns itself; <see cref="HomeMatches"/> rebinds it for all other changes.
/// </summary>
public sealed class UIMatchItem : UIBaseItem
{
    public const int Plays = ActionsManager.PlaysPerMatch;

    /// <summary>The share shown for a match without lead data: as close to even as eleven plays allow.</summary>
    const float EvenShare = 6f / Plays;

    const float ShareSeconds = 0.5f;

    public MatchCard still = null!;
    public MatchCard live = null!;
    public LayoutElement size = null!;

    MatchData? data;
    MatchCard card = null!;
    bool isOwnAtRight;
    float share;
    /// <summary>
    /// share is what the bar draws now, oldShare where the current movement began and wantedShare
    /// where it ends. shareMoved runs from 0 to 1, and 1 means at rest.
    /// </summary>
    float oldShare;
    float wantedShare;
    float shareMoved = 1;
    /// <summary>
    /// The countdown value last written. Setup sets it to -1 to force the next write.
    /// </summary>
    int shownSecond;

    public static readonly Template Row = ListParts.Row<UIMatchItem>("Match", MatchCard.Height, (row, item) =>
    {
        item.size = row.Get<LayoutElement>()!;
        item.still = WithBanner(MatchCard.Still(row.Fill(name: "Still")));
        item.live = WithBanner(MatchCard.Live(row.Fill(name: "Live")));
    });

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>During the academy tutorial the row shows only the two teams.</summary>
    static bool IsLocked => GR_TutorialManager.Running is { IsMinimalFtueEnabled: false, AreMatchesUnlocked: false };

    public override void Setup(IListItemData item, int index)
    {
        // Compared before data is overwritten. A row reused for another match must neither slide
        // its bar nor animate its score from the previous match's values.
        var isSame = item.Equals(data);
        data = (MatchData)item;
        // A match is shown as live until its result arrives.
        var isLive = data is MatchScheduleData { HasStarted: true } && !IsLocked;
        // Must be read before card is reassigned on the next line.
        var wasLive = isSame && card == live;
        card = isLive ? live : still;
        live.Node.SetActive(isLive);
        still.Node.SetActive(!isLive);
        size.PreferredHeight = isLive ? MatchCard.LiveHeight : MatchCard.Height;

        // A result carries its own team id, so its side does not depend on the team the player is
        // in now. Only the first team is compared: if it is not the player's, the right side
        // counts as own.
        isOwnAtRight = data.FirstTeamId != (data is MatchScoreData ended ? ended.OwnTeamId : PlayerData.UserInfo.TeamId);
        card.Get<UILeagueInfoBanner>()!.SetLeague(data);
        ShowTeams(data);
        ShowShare(data, moves: isSame);
        ShowLock(IsLocked);
        still.nextUp!.SetActive(!IsLocked && IsNextToStart(data));
        still.hourCaption!.SetActive(!IsLocked && data is MatchScheduleData);
        // Clears the mark that ShowResult may have left on this card for an earlier match.
        still.ShowWinner(Winner.None);
        shownSecond = -1;
        switch (data)
        {
            // Stands first so that the lock wins over both kinds of match: a locked row gets
            // neither countdown nor result.
            case var _ when IsLocked:
                card.note.SetLocalizationId("match_locked_by_academy");
                card.note.GetTMP().Color = Palette.SecondText;
                break;
            case MatchScheduleData match:
                ShowMatch(match, animated: wasLive);
                break;
            case MatchScoreData result:
                ShowResult(result);
                break;
        }
    }

    protected override void OnCreated()
    {
        foreach (var each in new[] { still, live })
        {
            each.button.AddListener(OnButton);
            // The listeners are added once but read data when pressed, so they follow each
            // rebinding.
            each.leftClub.AddListener(() => UIWrapper.OpenClubInfo(data!.FirstTeamId));
            each.rightClub.AddListener(() => UIWrapper.OpenClubInfo(data!.SecondTeamId));
        }
    }

    protected override void OnUpdate()
    {
        if (data is MatchScheduleData match && !IsLocked)
            ShowTime(match.Schedule);
        if (shareMoved >= 1)
            return;
        shareMoved = Math.Min(1, shareMoved + Time.Delta / ShareSeconds);
        // Eases out: fast at first, then slowing. Halfway in time the bar has covered 1 - 0.5³ =
        // 0.875 of the way, so from 0.4 to 0.6 it stands at 0.575.
        share = oldShare + (wantedShare - oldShare) * (1 - MathF.Pow(1 - shareMoved, 3));
        DrawShare();
    }

    static MatchCard WithBanner(MatchCard card)
    {
        card.Node.Add<UILeagueInfoBanner>(banner =>
            (banner.icon, banner.leagueName, banner.day, banner.infoButton) = (card.icon, card.title, card.day, card.info));
        return card;
    }

    /// <summary>
    /// While any match is live, no row is marked as next.
    /// </summary>
    static bool IsNextToStart(MatchData match) =>
        Managers.Get<MatchesManager>() is { } matches && !matches.TryGetCurrentLiveMatch(out _)
        && matches.TryGetNextLiveMatch(out var next) && next.Id == match.Id;

    void ShowTeams(MatchData match)
    {
        card.ShowOwnSide(isOwnAtRight);
        ShowTeam(match.FirstTeam?.Current, card.leftCrest, card.leftName, card.leftClub);
        ShowTeam(match.SecondTeam?.Current, card.rightCrest, card.rightName, card.rightClub);
    }

    static void ShowTeam(MatchTeam? team, Image crest, Config.LocalizedRichText name, UIButtonWrapper club)
    {
        // A side whose team is not decided yet has no club to open.
        club.Interactable = team is not null;
        crest.Sprite = team is null ? new EmptyCrest() : team.TeamLogo;
        if (team is null)
            name.SetLocalizationId("to_be_determined_label");
        else
            name.Text = RichText.Plain(team.TeamName);
    }

    void ShowLock(bool isLocked)
    {
        // The null checks are for cards built without these parts.
        card.locked?.Node.SetActive(isLocked);
        card.when?.Node.Parent!.SetActive(!isLocked);
        card.centre.Node.SetActive(!isLocked);
        card.button.Node.SetActive(!isLocked);
    }

    void ShowMatch(MatchScheduleData match, bool animated)
    {
        if (match.HasStarted)
        {
            card.ShowScore(match.LiveScore.FirstTeamScore, match.LiveScore.SecondTeamScore, animated);
            card.play!.SetLocalizationId("match_play_number");
            card.note.SetLocalizationId("match_play_time_left");
        }
        else
        {
            card.ShowHour(match.Schedule.GetStartTime());
            card.when!.SetDate(match.Schedule.StartDateTime);
            card.note.SetLocalizationId("match_kickoff_in");
            card.note.GetTMP().Color = Palette.Yellow.Light;
            card.button.SetText("menu_plays");
            card.button.look!.Kind = ButtonKind.Quiet;
        }

        ShowTime(match.Schedule);
    }

    void ShowResult(MatchScoreData result)
    {
        var (left, right) = (result.Score.FirstTeamScore, result.Score.SecondTeamScore);
        // A tie gives false for either side, so the note below tests for a tie first, while the
        // colour treats a tie like a defeat. With 3 to 5 and the own team at the right, this is
        // true.
        var hasWon = isOwnAtRight ? right > left : left > right;
        card.ShowScore(left, right);
        card.ShowWinner(left == right ? Winner.None : left > right ? Winner.Left : Winner.Right);
        card.when!.LocalizedRichTextComponent.SetLocalizationId("ended_label");
        card.note.SetLocalizationId(left == right ? "match_tie" : hasWon ? "match_victory" : "match_lost");
        card.note.GetTMP().Color = hasWon ? Palette.Green.Light : Palette.Chalk;
        card.button.SetText(result.CanShowReward ? "collect_label" : "menu_view");
        card.button.look!.Kind = result.CanShowReward ? ButtonKind.Ok : ButtonKind.Quiet;
    }

    /// <summary>Updates the text only once a second, because setting a text costs more than reading the clock.</summary>
    void ShowTime(MatchSchedule schedule)
    {
        if (!schedule.HasStarted)
        {
            // Rounded up, so zero appears only when the kick-off is reached.
            var untilStart = (int)Math.Ceiling(Countdowns.SecondsUntil(schedule.StartDateTime));
            if (untilStart != shownSecond)
                card.note.GenericTextReplacement(Format(shownSecond = untilStart));
            return;
        }

        // The row of a match that has just started is rebound later in this frame.
        if (card != live)
            return;
        // The clock runs to the end of the play that is running or comes next. Rounded up, each play's share of the match
        // includes the pause before it, which the first play does not have.
        var left = (int)Math.Ceiling(Countdowns.SecondsUntil(schedule.EndDateTime));
        // At least 1, because the lines below divide by it.
        var play = Math.Max(1, (int)Math.Ceiling(schedule.Duration.TotalSeconds / Plays));
        // The tutorial's match stands still at the start of its last play.
        if (data!.Id == TutorialMatchSettings.MatchId)
            left = play = TutorialMatchSettings.PlaySeconds;
        if (left == shownSecond)
            return;
        shownSecond = left;
        // Counts the plays still to come after this one, back from the end. With 1095 seconds in
        // total, play is 100. At 1095 left, 1094 / 100 = 10 gives play 1 with 95 seconds on the
        // clock; at 1000 left, 999 / 100 = 9 gives play 2 with 100 seconds. Subtracting 1 keeps an
        // exact multiple at a full clock instead of zero, and the clamp keeps the number between 1
        // and 11.
        card.play!.GenericTextReplacement(Math.Clamp(Plays - (left - 1) / play, 1, Plays).ToString(CultureInfo.CurrentCulture));
        card.clock!.Text = Format(left == 0 ? 0 : (left - 1) % play + 1);
    }

    /// <summary>
    /// 3599 seconds still use the short form, and from 3600 on hours are shown.
    /// </summary>
    static string Format(int seconds) => seconds < 3600 ? Countdowns.Clock(seconds) : Countdowns.ClockWithHours(seconds);

    void ShowShare(MatchData match, bool moves)
    {
        var lead = Managers.Get<MatchesProceedingDataManager>()?.GetMatchProceedingData(match.Id);
        // Leads of 4 and 3 give 4 / 7, about 0.57. A sum of zero would divide by zero, so it gets
        // the even share too.
        var now = lead is { Sum: > 0 } ? (float)lead.FirstTeamInTheLead / lead.Sum : EvenShare;
        // A new target starts from the share drawn at this moment, so a change in mid-movement
        // causes no jump. An unchanged target lets a running movement go on, and a different match
        // shows its share at once. wantedShare is updated only afterwards, because the comparison
        // needs the old one.
        if (moves && now != wantedShare)
            (oldShare, shareMoved) = (share, 0);
        else if (!moves)
            (share, shareMoved) = (now, 1);
        wantedShare = now;
        DrawShare();
    }

    void DrawShare() => live.share!.Sprite = new ShareBar(share) { Parts = Plays, OwnAtRight = isOwnAtRight };

    void OnButton()
    {
        switch (data)
        {
            case MatchScheduleData:
                Managers.Get<MatchSubscriptionManager>()?.SubscribeToMatch(data.Id);
                Navigation?.SetFromLeaguePage(false);
                // The tutorial's last step goes straight to a play.
                if (GR_TutorialManager.Running?.IsStep(TutorialStepName.NextMatch) != true)
                    UIWrapper.OpenPage<UIActionsPage>();
                break;
            // Must precede the general result case, which would also match. The condition is the
            // one by which ShowResult labels the button "collect_label".
            case MatchScoreData { CanShowReward: true }:
                Navigation?.SetSelectedMatchResultID(data.Id);
                UIWrapper.OpenPopup<UIMatchRewardPopup>();
                break;
            case MatchScoreData:
                Navigation?.SetFromLeaguePage(false);
                Managers.Get<MatchSpectatorManager>()?.RequestMatchStatus(data);
                UIWrapper.OpenPage<UIActionsPage>();
                break;
        }
    }
}
