/*
 * Moves one pooled icon from a reward to its counter. CurrencyFeedbackManager calls Fly to set the
 * icon up, and from then on OnUpdate runs SpreadOut until the pause is over and Approach after
 * that. On arrival the icon reports to the manager, which returns it to the pool and delivers the
 * next share from the AnimationData common to the icons of that animation. Delivery therefore
 * depends on this movement finishing, even when the icon is invisible.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>
/// One flying currency icon. It spreads out, pauses briefly, and flies to its counter. It is hidden while another screen is
/// shown, but still arrives.
/// </summary>
public sealed class UICurrency : Component
{
    const float Size = 92;
    /// <summary>
    /// Multiplies the speed once per frame near the destination.
    /// </summary>
    const float Boost = 1.1f;
    const float DegreesPerFrame = 5;

    public static readonly Template Item = Template.Of("Flying goods", node =>
    {
        node.Rect.SizeDelta = new Vector2(Size);
        var image = node.Show(null);
        var group = node.Add<Group>();
        node.Add<UICurrency>(item => (item.image, item.group) = (image, group));
    });

    public Image image = null!;
    public Group group = null!;

    ICurrencyFeedbackReceiver receiver = null!;
    UIPage? pageShown;
    UIPopup? popupShown;
    int receiverPositionIndex;
    /// <summary>
    /// Where spreading out ends, and the point from which the flight's progress is measured.
    /// </summary>
    Vector2 firstDestination;
    Vector2 destination;
    float speed;
    float speedCurrent;
    float startAlpha;

    /// <summary>The time at which it flies off; NaN while it is still spreading out.</summary>
    float restsUntil;

    public CurrencyFeedbackInfo Info { get; private set; } = null!;

    public UICurrencyAnimationData AnimationData { get; private set; } = null!;

    Vector2 Position
    {
        get => new(Rect.World.X, Rect.World.Y);
        set => Rect.World = new Vector3(value, 0);
    }

    /// <summary>
    /// Sets all state that an earlier flight may have left behind, because icons are reused.
    /// </summary>
    internal void Fly(
        CurrencyFeedbackInfo info, UICurrencyAnimationData data, ICurrencyFeedbackReceiver to, int index, Vector3 from, float alpha,
        UIPage? page, UIPopup? popup)
    {
        (Info, AnimationData, receiver, receiverPositionIndex) = (info, data, to, index);
        (pageShown, popupShown, startAlpha) = (page, popup, alpha);
        (speed, speedCurrent) = (RandomIn(info.Speed), RandomIn(info.SpawnSpeed));
        // Comparisons with NaN are false, so OnUpdate keeps choosing SpreadOut until a real time
        // is set.
        restsUntil = float.NaN;
        image.Sprite = new EnamelPin(info.Icon);
        Rect.Scale = Vector3.Zero;
        Rect.Rotation = info.Type == CurrencyType.Progression ? YardsDirection.Turn : Vector3.Zero;

        var start = new Vector2(from.X, from.Y);
        var (wide, high) = (RandomIn(info.Spread), RandomIn(info.Spread));
        var aside = start + new Vector2(Chance.Float(-wide, wide), Chance.Float(-high, high));
        (Position, firstDestination) = info.ConvergeSpawn ? (aside, start) : (start, aside);
        // Stays in force while the receiver offers no positions; the icon then arrives where it
        // spread to.
        destination = firstDestination;
        group.Alpha = IsVisible ? alpha : 0;
    }

    protected override void OnUpdate()
    {
        // These icons are dropped on a page change, while others fly on hidden. The return matters
        // because the icon is already back in the pool.
        if (Info.Type == CurrencyType.Progression && UIWrapper.CurrentPage != pageShown)
        {
            Managers.Get<CurrencyFeedbackManager>()?.CurrencyDismissed(this);
            return;
        }

        if (!IsVisible)
            group.Alpha = 0;
        if (Info.ShouldRotate)
            Rect.Rotation += new Vector3(DegreesPerFrame);
        // Eases towards the cruising speed: at 0.02 s per frame, 4% of the difference is closed
        // each frame.
        speedCurrent = float.Lerp(speedCurrent, speed, Math.Min(1, 2 * Time.Delta));
        var places = receiver.GetFeedbackReceiverPositions();
        if (places.Count > 0)
        {
            // Icons beyond the last position share it. With a single position, every index ends up
            // at 0.
            var place = places[Math.Min(receiverPositionIndex, places.Count - 1)];
            destination = new Vector2(place.X, place.Y);
        }

        if (Time.Now >= restsUntil)
            Approach();
        else
            SpreadOut();
    }

    static float RandomIn((float Min, float Max) range) => Chance.Float(range.Min, range.Max);

    /// <summary>
    /// Reduced motion only hides the icon; it must still move, or its share would not be delivered.
    /// </summary>
    bool IsVisible => !Device.ReducedMotion && UIWrapper.CurrentPage == pageShown && UIWrapper.CurrentPopup == popupShown;

    void SpreadOut()
    {
        var share = Math.Min(1, Time.Delta * speedCurrent * 8);
        Rect.Scale = Vector3.Lerp(Rect.Scale, new Vector3(Info.StartScale), Math.Min(1, Time.Delta * Info.ScaleSpeed));
        Position = Vector2.Lerp(Position, firstDestination, share);
        // The interpolation only gets closer and closer, hence the tolerance. The NaN check sets
        // the time once; otherwise each frame would postpone the departure.
        if (float.IsNaN(restsUntil) && Vector2.Distance(Position, firstDestination) < 0.01f)
            restsUntil = Time.Now + Info.DelayAfterSpawn;
    }

    void Approach()
    {
        // The minimum prevents a division by zero when both points coincide. With 4 units in total
        // and 1 left, the curve is read at 0.75.
        var whole = Math.Max(0.01f, Vector2.Distance(firstDestination, destination));
        Rect.Scale = new Vector3(Info.ScaleAnimationCurve.At(1 - Vector2.Distance(Position, destination) / whole));
        Position = Vector2.Lerp(Position, destination, Math.Min(1, Time.Delta * speedCurrent));
        // Computed afresh from the starting alpha, so opacity follows speed: from 0.5, at speed 3
        // and 0.02 s per frame, it is 0.59.
        group.Alpha = IsVisible ? float.Lerp(startAlpha, 1, Math.Min(1, speedCurrent * speedCurrent * Time.Delta)) : 0;
        var left = Vector2.Distance(Position, destination);
        if (left < Info.BoostSpeedThreshold)
            speedCurrent *= Boost;
        // Keep this last, since the call releases the icon for reuse.
        if (left < Info.DestinationThreshold)
            Managers.Get<CurrencyFeedbackManager>()?.CurrencyArrived(this);
    }
}
