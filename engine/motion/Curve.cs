namespace Gridora.Engine;

/// <summary>A keyframe of a curve. Without a slope, the curve is linear towards the neighbouring key.</summary>
public readonly record struct CurveKey(float Time, float Value, float? SlopeIn = null, float? SlopeOut = null);

/// <summary>An animation curve through a few keyframes. It is constant before the first key and after the last.</summary>
public sealed class Curve : Asset
{
    public Curve(params CurveKey[] keys) => Keys = keys;

    /// <summary>Sorted by time.</summary>
    public CurveKey[] Keys
    {
        get;
        set => field = [.. value.OrderBy(k => k.Time)];
    }

    /// <summary>The time of the last key, or 0.</summary>
    public float Length => Keys.Length == 0 ? 0 : Math.Max(0, Keys[^1].Time);

    public float At(float time)
    {
        if (Keys.Length == 0)
            return 0;
        if (time <= Keys[0].Time)
            return Keys[0].Value;
        for (var i = 1; i < Keys.Length; i++)
            if (time < Keys[i].Time)
                return Between(Keys[i - 1], Keys[i], time);
        return Keys[^1].Value;
    }

    static float Between(in CurveKey a, in CurveKey b, float time)
    {
        var length = b.Time - a.Time;
        var rise = b.Value - a.Value;
        var begin = (a.SlopeOut * length) ?? rise;
        var end = (b.SlopeIn * length) ?? rise;
        var t = (time - a.Time) / length;
        return a.Value + t * (begin + t * (3 * rise - 2 * begin - end + t * (begin + end - 2 * rise)));
    }
}
