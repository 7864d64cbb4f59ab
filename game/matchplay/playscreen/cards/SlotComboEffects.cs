using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The burst of pins when a triple merges: one pooled effect per icon.</summary>
static class SlotComboEffects
{
    const int Pins = 10;
    const float Seconds = 0.7f;

    static readonly Clip burst = Enumerable.Range(0, Pins).Aggregate(Clip.Of("combo bursts", Seconds).Fade("", 1, 0, at: 0.4f), (clip, i) =>
    {
        var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Pins);
        var direction = new Vector2(sin, cos);
        return clip.Move($"Pin{i}", direction * 120, direction * (i % 2 == 0 ? 440 : 330), Ease.OutCubic);
    });

    static readonly Dictionary<string, Template> templates =
        new[] { "progression", "experience", "energy", "gold", "helmet", "attack", "gift" }.Select(Build).ToDictionary(template => template.Name);

    /// <summary>Plays an effect at the centre of a node. Returns null for an unknown name.</summary>
    public static Node? Spawn(string name, Node parent) =>
        templates.TryGetValue(name, out var template) ? Prefabs.AddInstance(template, parent.Rect.World, 1, Seconds, isCached: true, parent) : null;

    static Template Build(string icon) => Template.Of($"fx_combo_{icon}", node =>
    {
        node.Add<Group>();
        for (var i = 0; i < Pins; i++)
        {
            var size = i % 2 == 0 ? 76 : 56;
            node.Middle(size, size, name: $"Pin{i}").Show(new EnamelPin(icon));
        }

        node.Playing(burst);
    });
}
