using System.Collections;
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A tooltip balloon that appears, stays for a while and hides again. It can follow a moving node.</summary>
public class UIBalloonComponent : Component
{
    /// <summary>The minimum distance from the sides of the screen. The tail still points at the target.</summary>
    const float Margin = 32;

    /// <summary>The minimum distance of the tail from the balloon's sides, which keeps it off the rounded corners.</summary>
    const float Corner = 66;

    public LocalizedRichText textContent = null!;
    public Image balloonBg = null!;
    public Image? balloonAppendix;
    public ClipPlayer anim = null!;
    public Clip showAnim = Balloons.Grows;
    public Clip hideAnim = Balloons.Shrinks;
    public float baseWidth = 400;

    Routine? waitCr;
    Routine? followCr;
    Node? followTransform;

    public event Action? OnBalloonShow;

    public event Action? OnBalloonHide;

    public LocalizedRichText TextContent => textContent;

    /// <summary>True while the timed show-and-hide coroutine is running.</summary>
    public bool IsRunning => waitCr.IsRunning();

    public bool IsMoving => followCr.IsRunning();

    /// <summary>Prepares the balloon to show at a world position. At (0, 0) it stays where its layout placed it.</summary>
    public virtual void Setup(string text, bool isLocalizationId, SKColor bgColor, float width, Vector2 position)
    {
        Prepare(text, isLocalizationId, bgColor, width);
        if (position != Vector2.Zero)
            MoveTo(position);
    }

    /// <summary>Prepares the balloon to show at a node and follow it.</summary>
    public virtual void Setup(string text, bool isLocalizationId, SKColor bgColor, float width, Node? target)
    {
        Prepare(text, isLocalizationId, bgColor, width);
        if (!target.Alive())
            return;
        MoveTo(PlaceOf(target));
        followTransform = target;
    }

    /// <summary>Shows the balloon for <paramref name="waitTime"/> seconds, or until it is hidden if that is 0 or less.</summary>
    public void ShowBalloon(float waitTime, float showSpeed, float hideSpeed) => ShowBalloon(0, waitTime, showSpeed, hideSpeed);

    public void ShowBalloon(float delay, float waitTime, float showSpeed, float hideSpeed)
    {
        StopRoutines();
        waitCr = StartRoutine(ShowAndHide(delay, waitTime, showSpeed, hideSpeed));
    }

    public void HideBalloon()
    {
        Stop(waitCr);
        Hide(true);
    }

    public void Reset()
    {
        StopRoutines();
        Hide(true);
        followTransform = null;
    }

    public void Show(bool instant, float animationSpeed = 1)
    {
        Play(instant ? null : showAnim, animationSpeed, 1);
        OnBalloonShow?.Invoke();
    }

    public void Hide(bool instant, float animationSpeed = 1)
    {
        Play(instant ? null : hideAnim, animationSpeed, 0);
        OnBalloonHide?.Invoke();
    }

    protected override void OnEnabled() => Reset();

    protected override void OnDisabled() => Reset();

    static Vector2 PlaceOf(Node target) => new(target.Rect.World.X, target.Rect.World.Y);

    void Prepare(string text, bool isLocalizationId, SKColor bgColor, float width)
    {
        Reset();
        balloonBg.Rect.Width = width > 0 ? width : baseWidth;
        balloonBg.Color = bgColor;
        balloonAppendix?.Color = bgColor;
        if (isLocalizationId)
            textContent.SetLocalizationId(text);
        else
            textContent.Text = text;
        KeepInside();
    }

    IEnumerator ShowAndHide(float delay, float waitTime, float showSpeed, float hideSpeed)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (followTransform is not null && !IsMoving)
            followCr = StartRoutine(Follow());
        Show(false, showSpeed);
        yield return Wait.Seconds(showSpeed);
        if (waitTime <= 0)
            yield break;
        yield return Wait.Seconds(waitTime);
        Hide(false, hideSpeed);
    }

    IEnumerator Follow()
    {
        yield return Wait.EndOfFrame;
        while (IsRunning && followTransform.Alive())
        {
            yield return null;
            if (followTransform is { Active: true } target)
                MoveTo(PlaceOf(target));
        }

        followTransform = null;
    }

    void MoveTo(Vector2 world)
    {
        Rect.World = new Vector3(world, 0);
        KeepInside();
    }

    void KeepInside()
    {
        if (balloonBg.Sprite?.Picture is not Balloon look)
            return;
        var width = balloonBg.Rect.Width;
        var tip = (Rect.ToScreen(Vector2.Zero).X - Screen.Pixels.X / 2) / Screen.ScaleFactor;
        var free = Math.Max(0, Screen.Size.X / 2 - Margin - width / 2);
        var shift = Math.Clamp(tip, -free, free) - tip;
        balloonBg.Rect.Position = balloonBg.Rect.Position with { X = shift };
        balloonBg.Sprite = look with { TailAt = Math.Clamp(width / 2 - shift, Corner, width - Corner) };
    }

    void Play(Clip? clip, float speed, float scaleAtOnce)
    {
        anim.Stop();
        if (clip is null)
        {
            Rect.Scale = new Vector3(scaleAtOnce);
            return;
        }

        anim.Speed = speed;
        anim.Play(clip);
    }

    void StopRoutines()
    {
        Stop(waitCr);
        Stop(followCr);
    }
}
