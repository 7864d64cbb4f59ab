using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Animates what a <see cref="Clip"/> cannot, because the values are known only at run time.</summary>
public static class Tween
{
    /// <summary>A routine that calls <paramref name="apply"/> in every frame with the progress. The last call has exactly 1.</summary>
    public static IEnumerator Over(float seconds, Action<float> apply, Action? done = null)
    {
        for (var elapsed = Time.Delta; elapsed < seconds; elapsed += Time.Delta)
        {
            apply(elapsed / seconds);
            yield return null;
        }

        apply(1);
        done?.Invoke();
    }
}
