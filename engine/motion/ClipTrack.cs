namespace Gridora.Engine;

/// <summary>Animates one property of one node: a sequence of tweens, with the value held between them.</summary>
abstract class ClipTrack(string path)
{
    internal string Path { get; } = path;

    /// <summary>The object that the track animates, or null if the node doesn't have it.</summary>
    internal abstract object? Find(Node node);

    /// <summary>Applies the value at a time, blended with the current value by <paramref name="share"/>.</summary>
    internal abstract void Apply(object on, float time, float share);
}

sealed class ClipTrack<TOn, T>(string path, object key, Movable<TOn, T> movable) : ClipTrack(path) where TOn : class
{
    readonly record struct Movement(float At, float Until, T From, T To, Curve Ease);

    readonly List<Movement> movements = [];

    /// <summary>Distinguishes tracks that have the same path.</summary>
    internal object Key { get; } = key;

    internal void Add(float at, float until, T from, T to, Curve ease)
    {
        var place = movements.FindIndex(m => m.At > at);
        movements.Insert(place < 0 ? movements.Count : place, new Movement(at, until, from, to, ease));
    }

    internal override object? Find(Node node) => movable.Find(node);

    internal override void Apply(object on, float time, float share)
    {
        // A track that just sets a value at some time leaves the property alone until then.
        if (time < movements[0].At && EqualityComparer<T>.Default.Equals(movements[0].From, movements[0].To))
            return;
        var target = (TOn)on;
        var value = At(time);
        movable.Set(target, share >= 1 ? value : movable.Mix(movable.Get(target), value, share));
    }

    T At(float time)
    {
        var now = movements[0];
        for (var i = 1; i < movements.Count && movements[i].At <= time; i++)
            now = movements[i];
        if (time < now.At)
            return now.From;
        var done = time >= now.Until ? 1 : (time - now.At) / (now.Until - now.At);
        var share = now.Ease.At(done);
        // Return the exact end value, without rounding error.
        return share == 1 ? now.To : movable.Mix(now.From, now.To, share);
    }
}
