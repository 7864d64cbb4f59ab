/*
 * Builds one template with six pins and a clip that finds them by name, then spawns cached
 * instances. The player starts on enabling, so Play needs no further call.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Notifications;

/// <summary>A pooled effect for collected yards, which have no counter in the header: chevrons rush forwards and fade.</summary>
public static class ProgressionEffect
{
    const int Pins = 6;
    const float Lifetime = 1.2f;

    static readonly Template template = Template.Of("FX_CollectProgressionAnim", root =>
    {
        var clip = Clip.Of("yards rush", 1);
        for (var i = 0; i < Pins; i++)
        {
            var (name, start) = ($"Pin{i}", i * 0.05f);
            root.Middle(92, 92, name: name).Show(new EnamelPin("progression"));
            // Pin0 flies to (420, -70) at once, Pin5 to (220, 70) after 0.25 seconds. Its fade
            // starts at 0.75, within the lifetime of 1.2.
            clip.Move(name, Vector2.Zero, new Vector2(420 - i * 40, (i % 3 - 1) * 70), Ease.OutCubic, start).Fade(name, 1, 0, null, 0.5f + start);
        }

        root.Add<ClipPlayer>(player => (player.Clip, player.PlaysWhenEnabled) = (clip, true));
    });

    public static void Play(Vector3 worldPosition, Node parent) => Prefabs.AddInstance(template, worldPosition, 1, Lifetime, isCached: true, parent);
}
