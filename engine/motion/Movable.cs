/*
 * Describes the properties that clips can animate, each as a set of delegates that a ClipTrack
 * calls. Find runs when a ClipRun binds its tracks, and a null result drops the track for that
 * node. On each pose, Mix computes the value between a tween's ends and Set writes it; during a
 * cross-fade, Get and a second Mix first blend it with the current value. The entries hold no
 * playback state, so all nodes share them.
 */
using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>An animatable property: how to find its owner on a node, get and set it, and interpolate it.</summary>
sealed record Movable<TOn, T>(Func<Node, TOn?> Find, Func<TOn, T> Get, Action<TOn, T> Set, Func<T, T, float, T> Mix) where TOn : class;

static class Movables
{
    internal static readonly Movable<Node, bool> Active = new(n => n, n => n.ActiveSelf, (n, on) => n.SetActive(on), Step);
    /// <summary>
    /// Lerp does not clamp the share, so an overshooting ease passes the end value: from 0 to 100,
    /// a share of 1.1 gives 110.
    /// </summary>
    internal static readonly Movable<NodeRect, Vector2> Position = new(n => n.Rect, r => r.Position, (r, v) => r.Position = v, Vector2.Lerp);
    internal static readonly Movable<NodeRect, Vector2> Size = new(n => n.Rect, r => r.SizeDelta, (r, v) => r.SizeDelta = v, Vector2.Lerp);
    /// <summary>
    /// Each component is mixed as a plain number without wrap-around: halfway from 350 to 10 is
    /// 180.
    /// </summary>
    internal static readonly Movable<NodeRect, Vector3> Rotation = new(n => n.Rect, r => r.Rotation, (r, v) => r.Rotation = v, Vector3.Lerp);
    internal static readonly Movable<NodeRect, Vector3> Scale = new(n => n.Rect, r => r.Scale, (r, v) => r.Scale = v, Vector3.Lerp);
    internal static readonly Movable<NodeRect, float> Depth = new(n => n.Rect, r => r.Depth, (r, v) => r.Depth = v, float.Lerp);
    internal static readonly Movable<Graphic, SKColor> Colour = new(n => n.Get<Graphic>(), g => g.Color, (g, c) => g.Color = c, Colours.Mix);
    internal static readonly Movable<Image, Sprite?> Sprite = new(n => n.Get<Image>(), i => i.Sprite, (i, s) => i.Sprite = s, Step);
    internal static readonly Movable<Image, float> Amount = new(n => n.Get<Image>(), i => i.Amount, (i, v) => i.Amount = v, float.Lerp);
    internal static readonly Movable<RawImage, Vector2> Part = new(n => n.Get<RawImage>(), i => i.PartStart, (i, v) => i.PartStart = v, Vector2.Lerp);
    internal static readonly Movable<Canvas, int> Order = new(n => n.Get<Canvas>(), c => c.Order, (c, v) => c.Order = v, Step);

    /// <summary>The alpha of the node's group if it has one, else of its graphic.</summary>
    internal static readonly Movable<Component, float> Alpha = new(
        n => n.Get<Group>() ?? (Component?)n.Get<Graphic>(),
        c => c is Group group ? group.Alpha : ((Graphic)c).Color.Alpha / 255f,
        (c, v) =>
        {
            // Scaling by 255 mirrors the getter's division; WithAlpha keeps the graphic's other
            // colour channels.
            if (c is Group group)
                group.Alpha = v;
            else if (c is Graphic graphic)
                graphic.Color = graphic.Color.WithAlpha(Colours.Level(v * 255));
        },
        float.Lerp);

    /// <summary>
    /// MixOf casts each entry back to a Func over its key type, so a delegate of another type would
    /// throw there.
    /// </summary>
    static readonly Dictionary<Type, Delegate> mixes = new()
    {
        [typeof(float)] = (Func<float, float, float, float>)float.Lerp,
        [typeof(Vector2)] = (Func<Vector2, Vector2, float, Vector2>)Vector2.Lerp,
        [typeof(Vector3)] = (Func<Vector3, Vector3, float, Vector3>)Vector3.Lerp,
        [typeof(SKColor)] = (Func<SKColor, SKColor, float, SKColor>)Colours.Mix,
    };

    internal static Movable<T, bool> SwitchOf<T>() where T : Component => new(n => n.Get<T>(), c => c.Enabled, (c, on) => c.Enabled = on, Step);

    internal static Movable<AnimatedProperty<T>, T> PropertyOf<T>(string name) =>
        new(n => AnimatedProperty<T>.Find(n, name), p => p.Value, (p, v) => p.Value = v, MixOf<T>());

    /// <summary>
    /// A type missing from the table, such as int, is not interpolated but switches through Step.
    /// </summary>
    static Func<T, T, float, T> MixOf<T>() => mixes.TryGetValue(typeof(T), out var mix) ? (Func<T, T, float, T>)mix : Step;

    /// <summary>
    /// Holds the old value until the share reaches 1: an order going from 2 to 5 is still 2 at
    /// 0.99. An ease that overshoots reaches 1 early, and so switches before the tween ends.
    /// </summary>
    static T Step<T>(T from, T to, float share) => share < 1 ? from : to;
}
