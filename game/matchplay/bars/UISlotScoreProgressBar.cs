/*
 * Shows both teams' scores and a bar whose fill is the play's possession share. SetScore stores
 * the target share and score; normally it applies them right away, but in the slot flow it updates
 * only the other side's text. AddQuantity then runs for each arriving item, raising the own score
 * and starting a new Lerp towards the stored share. The calls share one routine, so SetScore must
 * come before the items it describes.
 */
using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The play screen's bar. The local player's yards fly into it, and it counts them up as they arrive.</summary>
public sealed class UISlotScoreProgressBar : UIScoreProgressBar, ICurrencyFeedbackReceiver
{
    const float BarLerpAnimationTime = 0.5f;
    const float BarColorLerpReverseAnimationTime = 1;

    float share = 0.5f;
    float targetPercentage;
    int newUserScore;
    bool isLastQuantity;

    /// <summary>The yards shown for the local player's side. They lag behind the play's while yards are in flight.</summary>
    public int CurrentUserScore { get; set; }

    public int CurrentOtherScore { get; set; }

    public static UISlotScoreProgressBar Build(Node parent, float x, float y) => Build<UISlotScoreProgressBar>(parent, x, y, 1016, 62);

    /// <summary>Makes this bar the target of flying yards.</summary>
    public void InitReceiver() => Managers.Get<CurrencyFeedbackManager>()?.AddReceiver(CurrencyType.Progression, this);

    public override void SetScore(ActionData action, bool instant) => SetScore(action, instant, isSlotFlow: false);

    /// <summary>With <paramref name="isSlotFlow"/> it only notes the own side's score: the flying yards then move the bar.</summary>
    public void SetScore(ActionData action, bool instant, bool isSlotFlow)
    {
        var (own, other) = IsLeftTeam ? (action.FirstTeam, action.SecondTeam) : (action.SecondTeam, action.FirstTeam);
        (share, targetPercentage) = (action.GetNormalizedAdvantagePossessionPercentage(), Fill);
        // The ceiling for AddQuantity, which counts CurrentUserScore up to it.
        newUserScore = (int)own.GetCurrentPoints();
        Flash = 0;
        CurrentOtherScore = (int)other.GetCurrentPoints();
        if (isSlotFlow && !instant)
        {
            (IsLeftTeam ? rightScore : leftScore).Text = other.GetCurrentPointsShortenedFormula();
            // CurrentUserScore and the fill keep their old values here, so the arriving items have
            // a distance to cover.
            return;
        }

        CurrentUserScore = newUserScore;
        ShowScores(action);
        if (instant)
            SetStartingFillValue(share);
        else
            StartBarLerp(Fill, share, blink: false);
    }

    public void StartBarLerp(float start, float end, bool blink)
    {
        // Keeps the overlays, so a flash already under way continues from its present strength.
        StopBarLerp(resetOverlays: false);
        if (IsOn)
            Running = StartRoutine(Lerp(start, end, blink));
        else
            Fill = end;
    }

    public void AddQuantity(uint delta, bool last, uint itemCount)
    {
        // Stops at the play's score: at 90 of 100, a delta of 15 gives 100.
        if (CurrentUserScore < newUserScore)
            CurrentUserScore = (int)Math.Min(newUserScore, CurrentUserScore + delta);
        (IsLeftTeam ? leftScore : rightScore).Text = ActionTeam.Shorten((uint)CurrentUserScore);
        isLastQuantity = last;
        // The last item aims exactly at share, whatever the earlier steps added up to. With Fill
        // and target at 0.5, share 0.6 and itemCount 5, the next target is 0.52.
        targetPercentage = last ? share : targetPercentage + (share - Fill) / Math.Max(1, itemCount);
        StartBarLerp(Fill, targetPercentage, blink: true);
    }

    public IReadOnlyList<Vector3> GetFeedbackReceiverPositions() => [(IsLeftTeam ? leftIcon : rightIcon)!.Rect.World];

    float Flash
    {
        get => Look.OwnFlash;
        set => Look = Look with { OwnFlash = value };
    }

    IEnumerator Lerp(float start, float end, bool blink)
    {
        // Read once, so the blink rises evenly from the current strength to 1.
        var flash = Flash;
        yield return Tween.Over(
            BarLerpAnimationTime,
            progress => Look = Look with { Share = float.Lerp(start, end, progress), OwnFlash = blink ? float.Lerp(flash, 1, progress) : Flash });
        // Between items the flash stays lit; only the last one lets it fade.
        if (!isLastQuantity)
            yield break;
        flash = Flash;
        yield return Tween.Over(blink ? BarColorLerpReverseAnimationTime : 0, progress => Flash = flash * (1 - progress));
    }
}
