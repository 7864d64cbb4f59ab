using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// An animation for a node and its descendants, defined in code:
/// <code>
/// Clip.Of("enter", 0.26f).Move("", new(240, 0), default, Ease.OutCubic).Fade("", 0, 1).Event(0.26f, "OnEntered")
/// </code>
/// Each call names a node by its path from the clip player's node ("" is that node) and animates one property between two values, over the
/// whole clip or from <c>at</c> to <c>until</c>. The value is held before and after. Missing targets are skipped.
/// </summary>
public sealed class Clip : Asset
{
    readonly List<ClipTrack> tracks = [];
    readonly List<ClipEvent> events = [];

    Clip(string name, float length)
    {
        Name = name;
        Length = length;
    }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>Whether it restarts when it ends.</summary>
    public bool Loops { get; private set; }

    /// <summary>Whether the loop is synchronized to the game clock, so that all its players are in phase.</summary>
    internal bool InStep { get; private set; }

    /// <summary>Whether its end is applied if the player is disabled before that.</summary>
    internal bool EndsWhenDisabled { get; private set; }

    internal bool IsEmpty => tracks.Count + events.Count == 0;

    internal IReadOnlyList<ClipTrack> Tracks => tracks;

    /// <summary>Sorted by time.</summary>
    internal IReadOnlyList<ClipEvent> Events => events;

    public static Clip Of(string name, float length) => new(name, length);

    /// <summary>Makes the clip loop. With <paramref name="inStep"/>, all its players stay in phase.</summary>
    public Clip Loop(bool inStep = false)
    {
        Loops = Length > 0;
        InStep = Loops && inStep;
        return this;
    }

    /// <summary>For a clip that ends at the node's normal state, so that a node that is hidden and reused is not left halfway.</summary>
    public Clip EndWhenDisabled()
    {
        EndsWhenDisabled = true;
        return this;
    }

    /// <summary>Animates a node's position.</summary>
    public Clip Move(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Position, from, to, ease, at, until);

    /// <summary>Moves a node towards or away from the camera, in world units.</summary>
    public Clip Depth(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Depth, from, to, ease, at, until);

    /// <summary>Animates a node's <see cref="NodeRect.SizeDelta"/>.</summary>
    public Clip Size(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Size, from, to, ease, at, until);

    /// <summary>Rotates a node in the screen plane, in degrees.</summary>
    public Clip Rotate(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Rotate(path, new Vector3(0, 0, from), new Vector3(0, 0, to), ease, at, until);

    /// <summary>Rotates a node about all three axes, in degrees; rotation about Y flips it like a card.</summary>
    public Clip Rotate(string path, Vector3 from, Vector3 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Rotation, from, to, ease, at, until);

    public Clip Scale(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Scale(path, new Vector2(from), new Vector2(to), ease, at, until);

    public Clip Scale(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Scale, new Vector3(from, 1), new Vector3(to, 1), ease, at, until);

    /// <summary>Animates the alpha of the node's group, or of its graphic if it has no group.</summary>
    public Clip Fade(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Alpha, from, to, ease, at, until);

    public Clip Colour(string path, SKColor from, SKColor to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Colour, from, to, ease, at, until);

    /// <summary>Animates the fill amount of a filled image.</summary>
    public Clip Fill(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Amount, from, to, ease, at, until);

    /// <summary>Animates the texture offset of a raw image, in normalized texture coordinates.</summary>
    public Clip Scroll(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Part, from, to, ease, at, until);

    /// <summary>Animates a property marked <see cref="AnimatedAttribute"/>, whose type must be exactly <typeparamref name="T"/>.</summary>
    public Clip Property<T>(string path, string property, T from, T to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.PropertyOf<T>(property), from, to, ease, at, until, property);

    /// <summary>Activates a node at the given time; it is inactive until then.</summary>
    public Clip Show(string path, float at = 0) => Add(path, Movables.Active, false, true, null, at, at);

    /// <summary>Deactivates a node at the given time; it is active until then.</summary>
    public Clip Hide(string path, float at = 0) => Add(path, Movables.Active, true, false, null, at, at);

    /// <summary>Enables or disables a component at the given time; it has the opposite state until then.</summary>
    public Clip Switch<T>(string path, bool on, float at = 0) where T : Component =>
        Add(path, Movables.SwitchOf<T>(), !on, on, null, at, at, typeof(T));

    /// <summary>Sets an image's sprite from the given time on.</summary>
    public Clip Sprite(string path, Sprite? sprite, float at = 0) => Add(path, Movables.Sprite, sprite, sprite, null, at, at);

    /// <summary>Sets a canvas's sort order from the given time on.</summary>
    public Clip Order(string path, int order, float at = 0) => Add(path, Movables.Order, order, order, null, at, at);

    /// <summary>Calls a <see cref="CallableAttribute"/> method on the clip player's node at the given time.</summary>
    public Clip Event(float at, string method, object? value = null)
    {
        var place = events.FindIndex(e => e.At > at);
        events.Insert(place < 0 ? events.Count : place, new ClipEvent(at, method, value));
        return this;
    }

    Clip Add<TOn, T>(
        string path, Movable<TOn, T> movable, T from, T to, Curve? ease, float at, float? until, object? key = null) where TOn : class
    {
        key ??= movable;
        var track = tracks.OfType<ClipTrack<TOn, T>>().FirstOrDefault(t => t.Path == path && t.Key.Equals(key));
        if (track is null)
            tracks.Add(track = new ClipTrack<TOn, T>(path, key, movable));
        track.Add(at, until ?? Length, from, to, ease ?? Ease.Straight);
        return this;
    }
}

/// <summary>A method call at a point in a clip's timeline.</summary>
readonly record struct ClipEvent(float At, string Method, object? Value);
