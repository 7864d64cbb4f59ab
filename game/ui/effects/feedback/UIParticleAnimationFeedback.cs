/*
 * Spreads effect spawns over the animation time at a pace set by numberOfSpawns.
 * StartAnimationFeedback adds up frame times and calls Spawn, which requests the named template
 * from Prefabs and places the instance under this node. The instance's lifetime is the template's
 * default and does not depend on animationTime.
 */
using System.Collections;
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Spawns pooled effects at random positions within its rectangle.</summary>
public sealed class UIParticleAnimationFeedback : UIAnimationFeedback
{
    public string particleSystemName = "";
    public int numberOfSpawns = 1;

    /// <summary>The margin kept free of effects, as a percentage of the rectangle.</summary>
    public int offsetFromBorder;

    public void SetupParticleSystem(string name) => particleSystemName = name;

    public override IEnumerator StartAnimationFeedback(float delay, float animationTime, Action? startFeedbackCallback)
    {
        yield return base.StartAnimationFeedback(delay, animationTime, startFeedbackCallback);
        Appear();
        var apart = animationTime / numberOfSpawns;
        var spawned = 0;
        for (var t = 0f; t <= animationTime;)
        {
            t += Time.Delta;
            // At most one effect spawns per frame. With numberOfSpawns at 0 the product is NaN, so
            // the comparison fails and nothing spawns.
            if (t > apart * spawned)
            {
                Spawn();
                spawned++;
            }

            yield return null;
        }
    }

    void Spawn()
    {
        if (Prefabs.AddInstance(particleSystemName, Vector3.Zero) is not { } effect)
            return;
        effect.SetParent(Node, keepPlace: false);
        // A width of 200 with offsetFromBorder at 10 gives 100 * 0.9, so x lies between -90 and
        // 90.
        var reach = Rect.Size / 2 * (1 - offsetFromBorder / 100f);
        effect.Rect.LocalPosition = new Vector2(Chance.Float(-reach.X, reach.X), Chance.Float(-reach.Y, reach.Y));
    }
}
