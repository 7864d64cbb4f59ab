using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>A pooled effect for collected season points, which have no counter in the header: pins fan out upwards and fade.</summary>
public static class SeasonPointsEffect
{
    const float Lifetime = 1.4f;

    const int Pins = 7;

    public static readonly Template Template = Of("FX_CollectSeasonPointsAnim", "season-pass");

    /// <summary>The same effect with the pins of another good.</summary>
    public static Template Of(string templateName, string icon) => Template.Of(templateName, root =>
    {
        var clip = Clip.Of("season points rise", 1);
        for (var i = 0; i < Pins; i++)
        {
            var (name, start, side) = ($"Pin{i}", i * 0.04f, i - Pins / 2);
            root.Middle(80, 80, name: name).Show(new EnamelPin(icon));
            clip.Move(name, Vector2.Zero, new Vector2(side * 80, 380 - Math.Abs(side) * 50), Ease.OutCubic, start).Fade(name, 1, 0, null, 0.6f + start);
        }

        root.Add<ClipPlayer>(player => player.Clip = clip);
    });

    /// <summary>A routine that starts the effect, and raises the event for its sound in each of three frames.</summary>
    public static IEnumerator Play(Template effect, Vector3 worldPosition, Node parent, Enum soundEvent)
    {
        if (Prefabs.AddInstance(effect, worldPosition, 1.5f, Lifetime, isCached: true, parent)?.Get<ClipPlayer>() is { } player)
        {
            player.Speed = 0.8f;
            player.Play();
        }

        for (var i = 0; i < 3; i++)
        {
            VXEventDispatcher.Get().Invoke(soundEvent);
            yield return Wait.EndOfFrame;
        }
    }
}
