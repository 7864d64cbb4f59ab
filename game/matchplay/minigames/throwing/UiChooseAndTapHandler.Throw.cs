/*
 * Plays the throw as a chain of routines. InitAnim opens the screen and only then offers the
 * targets; a tap starts ThrowCo, which runs the wind-up, the flight, the landing and the outcome
 * strictly in turn. Time.Scale is changed on the way and is shared by the whole game.
 */
using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.MatchPlay;

// From the opening of the screen to the ball's landing.
public sealed partial class UiChooseAndTapHandler
{
    IEnumerator InitAnim()
    {
        Cameras.PlayMinigameEnterAnim();
        playerAnim.Play(Settings.IdleAnimName);
        minigameAnim.Play(ThrowClips.Init);
        yield return Wait.Seconds(ThrowClips.Init.Length);
        fieldButtonsContainer.SetActive(true);
    }

    void Signal_OnButtonPressed(int index)
    {
        ButtonPressedIdx = index;
        // Switches off all targets before the routine starts, so a second tap cannot begin another
        // throw.
        allTargets.ForEach(target => target.DisableInteraction());
        StartRoutine(ThrowCo(allTargets[index], allTargets.FindAll(target => target != allTargets[index])));
    }

    IEnumerator ThrowCo(UITargetMinigameItem chosen, List<UITargetMinigameItem> others)
    {
        VXEventDispatcher.Get().Invoke(Event.OnThrowBallStart);
        Cameras.PlayMinigameThrowAnim();
        playerAnim.CrossFade(Settings.ThrowAnimName, Settings.ThrowAnimCrossfadeSpeed);

        // With the default settings the three waits add up to 0.35 + 0.2 + 0.05 = 0.6 s of game
        // time. The throw clip holds its pose at 0.49 from 0.6 to 0.65 s, so the ball leaves at
        // that point; change the waits and the clip together.
        yield return Wait.Seconds(Settings.ThrowWaitTimeBeforeSlowmo);
        Time.Scale = Settings.SlowmoTime;
        yield return Wait.Seconds(Settings.ThrowWaitTimeAfterSlowmo);
        Time.Scale = 1;
        yield return Wait.Seconds(Settings.ThrowWaitTime);

        yield return FlyBall(chosen);
        yield return PostThrowPhase(chosen, others);
        yield return OutcomePhase(chosen, others);
    }

    IEnumerator FlyBall(UITargetMinigameItem target)
    {
        thrower.HoldsBall = false;
        ball.SetActive(true);
        ball.Rect.Rotation = Vector3.Zero;
        var position = Cameras.GetThrowDestination(launchPos.Rect.World, GR_CameraManager.ThrowerDistance);
        for (var hasLanded = false; !hasLanded;)
        {
            // Computed anew in each frame, because the camera moves and the window may be resized.
            var destination = Cameras.GetThrowDestination(target.targetIcon.Rect.World, Settings.BallDistance);
            var step = Settings.BallSpeed * Time.Delta;
            // Landing within one step prevents overshooting: at 60 frames per second a step is
            // about 0.18. The minimum of 0.1 ends the flight even when the step is tiny, and keeps
            // Normalize from getting a zero vector.
            hasLanded = Vector3.Distance(position, destination) <= Math.Max(step, 0.1f);
            position = hasLanded ? destination : position + step * Vector3.Normalize(destination - position);
            Cameras.Project(ball.Rect, position, Settings.BallScale);
            ball.Rect.Rotation += new Vector3(0, 0, Settings.BallRotationSpeed * Time.Delta);
            yield return null;
        }
    }

    IEnumerator PostThrowPhase(UITargetMinigameItem chosen, List<UITargetMinigameItem> others)
    {
        var scale = ball.Rect.Scale;
        // Shrinks the ball to nothing at 22 per second by default, about three frames at 60 per
        // second. Each size is taken from the scale at landing, so the factors do not multiply up.
        for (var left = 1f; left > 0; left -= 2 * Settings.BallSpeed * Time.Delta)
        {
            ball.Rect.Scale = scale * left;
            yield return null;
        }

        ball.SetActive(false);
        chosen.ShowDefaultAnimAlt();
        others.ForEach(target => target.ShowDefaultAnim());
        minigameAnim.Play(ThrowClips.PlayersFadeOut);
        yield return Wait.Seconds(ThrowClips.PlayersFadeOut.Length);
    }
}
