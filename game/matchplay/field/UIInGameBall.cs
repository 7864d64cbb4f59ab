using System.Collections;
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The ball on the field. It lies at its carrier's foot and bounces over to the next carrier.</summary>
public sealed class UIInGameBall : Component
{
    const float FlightSeconds = 0.33f;
    const float HomeRotation = 24;
    const float AwayRotation = -24;

    static readonly Vector2 hop = new(0, 40);

    /// <summary>A small hop on the spot, then a higher one that spans the flight.</summary>
    static readonly Clip bounce = Clip.Of("bounce", 0.24f).Move("", default, hop / 2, Ease.OutCubic, 0, 0.12f).Move("", hop / 2, default, at: 0.12f);

    public ClipPlayer anim = null!;

    PinContent carrier;
    Node? anchor;
    Node? pendingDestination;
    Routine? running;

    /// <summary>Null while nobody carries the ball.</summary>
    public string? CarrierId => carrier.PlayerId;

    float CarrierRotation => carrier.PlayingHome ? HomeRotation : AwayRotation;

    public static UIInGameBall Build(Node field, float x, float y)
    {
        var node = field.At(x, y, 0, 0, "Ball");
        var picture = node.Middle(78, 49, name: "Picture");
        picture.Show(new Ball());
        return node.Add<UIInGameBall>(ball => ball.anim = picture.Add<ClipPlayer>());
    }

    /// <summary>Gives the ball to a new carrier: at once with <paramref name="onInit"/>, otherwise with a bounce.</summary>
    public void TransferTo(Node to, PinContent newOwner, bool onInit)
    {
        if (newOwner.PlayerId == carrier.PlayerId)
            return;
        carrier = newOwner;
        if (onInit || !IsOn || Device.ReducedMotion)
            PutAt(to);
        else if (running.IsRunning())
            pendingDestination = to;
        else
            running = StartRoutine(Bounce(to));
    }

    /// <summary>Puts the ball at a pin in a training. It then moves with that pin.</summary>
    public void TrainingSetup(Node to, PinContent content)
    {
        carrier = content with { PlayingHome = true };
        PutAt(to);
    }

    public void ResetOwner() => carrier = default;

    protected override void OnLateUpdate()
    {
        if (anchor is not null && !running.IsRunning())
            Follow(anchor.Rect.World);
    }

    void PutAt(Node to)
    {
        Stop(running);
        anim.Stop();
        (anchor, pendingDestination) = (to, null);
        anim.Rect.Position = Vector2.Zero;
        anim.Rect.Rotation = new Vector3(0, 0, CarrierRotation);
        Follow(to.Rect.World);
    }

    /// <summary>Ignores rounding errors of the conversion, which would otherwise cause a redraw in every frame.</summary>
    void Follow(Vector3 world)
    {
        if (Vector3.Distance(Rect.World, world) > 1e-4f)
            Rect.World = world;
    }

    IEnumerator Bounce(Node first)
    {
        for (var to = first; to is not null; (to, pendingDestination) = (pendingDestination, null))
        {
            anchor = to;
            var endAngle = CarrierRotation;
            anim.Stop();
            anim.Play(bounce);
            yield return Wait.Seconds(bounce.Length);

            var (from, startAngle) = (Rect.World, anim.Rect.Rotation.Z);
            for (var elapsed = 0f; elapsed < FlightSeconds;)
            {
                elapsed = Math.Min(elapsed + Time.Delta, FlightSeconds);
                var progress = Ease.InOut.At(elapsed / FlightSeconds);
                Rect.World = Vector3.Lerp(from, to.Rect.World, progress);
                anim.Rect.Position = hop * (4 * progress * (1 - progress));
                anim.Rect.Rotation = new Vector3(0, 0, float.Lerp(startAngle, endAngle, progress));
                yield return null;
            }
        }
    }
}
