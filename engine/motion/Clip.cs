using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// A short film for a node and what hangs below it, written in code:
/// <code>
/// Clip.Of("enter", 0.26f).Move("", new(240, 0), default, Ease.OutCubic).Fade("", 0, 1).Event(0.26f, "OnEntered")
/// </code>
/// Each line names a node by its path below the player's ("" is the player's own) and moves one thing from one value to
/// another, over the whole length or from <c>at</c> until <c>until</c>. Before and after, the value holds. What the tree
/// hasn't got is passed over.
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

    /// <summary>Begins anew whenever it is over.</summary>
    public bool Loops { get; private set; }

    /// <summary>A loop that follows the game's clock, so that all who play it move alike.</summary>
    internal bool InStep { get; private set; }

    internal bool IsEmpty => tracks.Count + events.Count == 0;

    internal IReadOnlyList<ClipTrack> Tracks => tracks;

    /// <summary>In the order of their times.</summary>
    internal IReadOnlyList<ClipEvent> Events => events;

    public static Clip Of(string name, float length) => new(name, length);

    /// <summary>Goes on for ever; <paramref name="inStep"/> lets all who play it do so in the same beat.</summary>
    public Clip Loop(bool inStep = false)
    {
        Loops = Length > 0;
        InStep = Loops && inStep;
        return this;
    }

    /// <summary>Moves a node's position.</summary>
    public Clip Move(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Place, from, to, ease, at, until);

    /// <summary>Moves a node towards or away from the camera, in world units.</summary>
    public Clip Depth(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Depth, from, to, ease, at, until);

    /// <summary>Changes how much larger a node is than its anchors say.</summary>
    public Clip Size(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Size, from, to, ease, at, until);

    /// <summary>Turns a node on the screen, in degrees.</summary>
    public Clip Turn(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Turn(path, new Vector3(0, 0, from), new Vector3(0, 0, to), ease, at, until);

    /// <summary>Turns a node about all three axes, in degrees; about the second one it turns like a card.</summary>
    public Clip Turn(string path, Vector3 from, Vector3 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Turn, from, to, ease, at, until);

    public Clip Scale(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Scale(path, new Vector2(from), new Vector2(to), ease, at, until);

    public Clip Scale(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Scale, new Vector3(from, 1), new Vector3(to, 1), ease, at, until);

    /// <summary>Changes the transparency of a group with all below it, or of a single picture.</summary>
    public Clip Fade(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Alpha, from, to, ease, at, until);

    public Clip Colour(string path, SKColor from, SKColor to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Colour, from, to, ease, at, until);

    /// <summary>Changes how much of a filled image is seen.</summary>
    public Clip Fill(string path, float from, float to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Amount, from, to, ease, at, until);

    /// <summary>Moves the part of a raw image's texture that is seen, in shares of the texture.</summary>
    public Clip Scroll(string path, Vector2 from, Vector2 to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.Part, from, to, ease, at, until);

    /// <summary>Moves a field that is marked <see cref="AnimatedAttribute"/>, of the very type given here.</summary>
    public Clip Field<T>(string path, string field, T from, T to, Curve? ease = null, float at = 0, float? until = null) =>
        Add(path, Movables.FieldOf<T>(field), from, to, ease, at, until, field);

    /// <summary>Makes a node active at a time; until then it isn't.</summary>
    public Clip Show(string path, float at = 0) => Add(path, Movables.Active, false, true, null, at, at);

    /// <summary>Makes a node inactive at a time; until then it is active.</summary>
    public Clip Hide(string path, float at = 0) => Add(path, Movables.Active, true, false, null, at, at);

    /// <summary>Switches a component on or off at a time; until then it is the other way round.</summary>
    public Clip Switch<T>(string path, bool on, float at = 0) where T : Component =>
        Add(path, Movables.SwitchOf<T>(), !on, on, null, at, at, typeof(T));

    /// <summary>Shows another sprite from a time on.</summary>
    public Clip Sprite(string path, Sprite? sprite, float at = 0) => Add(path, Movables.Sprite, sprite, sprite, null, at, at);

    /// <summary>Gives a canvas another order from a time on.</summary>
    public Clip Order(string path, int order, float at = 0) => Add(path, Movables.Order, order, order, null, at, at);

    /// <summary>Calls a callable method on the player's node.</summary>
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

/// <summary>A call that a clip makes on its way.</summary>
readonly record struct ClipEvent(float At, string Method, object? Value);
