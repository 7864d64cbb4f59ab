/*
 * Shows the friends track as a bar that first stands at PrevTrackPoints and then runs up to
 * FriendsTrackPoints. OnShowStart draws the known state, plays any catching up that is due, and
 * then asks for a fresh status, whose arrival runs OnTrackStatusReceived again. The animation
 * reports its end to the track manager, and so does closing the popup.
 */
using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Social;

/// <summary>The friends popup with the friends track, whose bar catches up with the friends who have joined since it was last seen.</summary>
public sealed class UIFriendsReferralPopup : UIFriendsBasePopup
{
    const float FillSeconds = 1;
    const float PrizePause = 0.3f;

    public UIButtonWrapper infoButton = null!;
    public BarSetupper progressBar = null!;
    public UIFriendsReferralBalloonComponent uiBalloon = null!;

    /// <summary>Flashes on the prize when a rank is reached.</summary>
    public Node blinkGo = null!;

    Routine? barRoutine;

    static FriendsTrackManager Track => Managers.Get<FriendsTrackManager>()!;

    protected override void OnCreated()
    {
        base.OnCreated();
        infoButton.AddListener(OnInfoButton);
    }

    protected override void OnEnabled() => Track.OnTrackStatusReceived += OnTrackStatusReceived;

    protected override void OnDisabled() => Managers.Get<FriendsTrackManager>()?.OnTrackStatusReceived -= OnTrackStatusReceived;

    protected override void OnShowStart()
    {
        blinkGo.SetActive(false);
        Track.OnReferralPopupShown();
        ShowTrack();
        OnTrackStatusReceived();
        Track.RequestFriendsTrackStatus();
        base.OnShowStart();
    }

    protected override void OnHideEnd() => Track.OnFriendsPointAnimationDone();

    /// <summary>
    /// Without friends the list stays empty instead of holding just the player, so the empty note
    /// appears, and OnInfoButton reads that note to choose the balloon's width.
    /// </summary>
    protected override List<FriendData> GetRows() => Players is { FriendsCount: > 0 } players ? players.GetFriends(includeUser: true) : [];

    /// <summary>
    /// Counts all points, not those since the last rank: 7 points with a next cap of 10 give 0.7.
    /// The lower bound of 1 avoids dividing by a cap of zero.
    /// </summary>
    static float ShareOf(uint points) => (float)points / Math.Max(1, Track.GetNextRewardInfo(points).PointsCap);

    void OnTrackStatusReceived()
    {
        // A status can arrive while the bar is still moving, and two routines would both write its
        // value.
        Stop(barRoutine);
        if (Track.NeedFriendsPointAnimation)
            barRoutine = StartRoutine(AnimateBar());
        else
            ShowTrack();
    }

    void ShowTrack()
    {
        progressBar.FillValue = ShareOf(Track.PrevTrackPoints);
        inviteBonusDescriptionText.GenericTextReplacement($"{GR_PlayersManager.GetInviteRewardQuantity()}<sprite name={GR_PlayersManager.GetInviteRewardID()}>");
        inviteBonusDescriptionText.KeywordHighlight(Palette.Green.Light, toUpper: false);
        inviteBonusDescriptionText.Localize();

        var cap = Track.GetCurrentInviteRewardCap(out var isLastRankReached);
        if (isLastRankReached)
            inviteBonusCountText.SetLocalizationId("friends_maxbonus");
        else
            inviteBonusCountText.Text = $"{Track.FriendsTrackPoints}/{cap}";
    }

    IEnumerator AnimateBar()
    {
        var points = Track.FriendsTrackPoints;
        var current = Track.GetNextRewardInfo(points);
        // One full bar for each rank passed: from rank 1 to 3 the loop runs for 1 and 2, and with
        // the final partial fill that takes about 2 * (1 + 0.3) + 1 = 3.6 seconds. With no rank
        // passed it is skipped.
        for (var rank = Track.GetNextRewardInfo(Track.PrevTrackPoints).RewardRank; rank < current.RewardRank; rank++)
        {
            var cap = Track.GetRewardInfoByRank(rank).PointsCap;
            inviteBonusCountText.Text = $"{cap}/{cap}";
            yield return Fill(1);
            StartBlink();
            yield return Wait.Seconds(PrizePause);
            progressBar.FillValue = 0;
        }

        inviteBonusCountText.Text = $"{points}/{current.PointsCap}";
        yield return Fill(ShareOf(points));
        // Reported before ShowTrack, which reads PrevTrackPoints again.
        Track.OnFriendsPointAnimationDone();
        ShowTrack();
    }

    IEnumerator Fill(float target) => Tween.Over(FillSeconds, progress => progressBar.FillValue = float.Lerp(progressBar.FillValue, target, progress));

    void StartBlink()
    {
        // Turning the node off first restarts the flash when it is still on from the rank before.
        blinkGo.SetActive(false);
        blinkGo.SetActive(true);
    }

    void OnInfoButton()
    {
        var hasFriends = !noFriendPanel.ActiveSelf;
        uiBalloon.SetupRewards(Track.GetNextRewardInfo(Track.PrevTrackPoints).Rewards, hasFriends);
        uiBalloon.Setup("next_rewards", true, SKColors.White, hasFriends ? 900 : 400, infoButton.Node);
        uiBalloon.ShowBalloon(4.5f, 1, 1);
    }
}
