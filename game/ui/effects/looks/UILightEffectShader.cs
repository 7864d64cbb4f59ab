using System.Collections;
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>
/// Tints a graphic like a <see cref="Gradient"/> and passes each vertex's relative position, the light intensity and the start time
/// to the material. It can play a single light sweep.
/// </summary>
public sealed class UILightEffectShader : MeshEffect
{
    public enum GradientType { None, Vertical, Horizontal }

    const float DefaultPeriod = 5;

    /// <summary>Smaller changes are invisible, so they do not rebuild the mesh.</summary>
    const float MinChange = 0.01f;

    public GradientType gradientType;
    public SKColor startColor = SKColors.White;
    public SKColor endColor = SKColors.White;
    public float gradientOffset;

    Material? material;

    public float LightIntensity
    {
        get;
        set
        {
            if (Math.Abs(value - field) <= MinChange)
                return;
            field = value;
            Rebuild(GraphicPart.Vertices);
        }
    }

    public override void ModifyMesh(Mesh mesh)
    {
        if (mesh.Vertices.Count == 0)
            return;
        var low = mesh.Vertices.Aggregate(new Vector3(float.MaxValue), (least, v) => Vector3.Min(least, v.Position));
        var size = mesh.Vertices.Aggregate(new Vector3(float.MinValue), (most, v) => Vector3.Max(most, v.Position)) - low;
        mesh.Each(v =>
        {
            var place = (v.Position - low) / Vector3.Max(size, new Vector3(0.1f));
            var share = gradientType switch { GradientType.Vertical => place.Y, GradientType.Horizontal => place.X, _ => 1 + gradientOffset };
            return v with
            {
                Color = Palette.Mix(endColor, startColor, Math.Clamp(share - gradientOffset, 0, 1)),
                Second = new Vector4(place.X, place.Y, v.Position.Z - low.Z, 0),
                Third = new Vector4(LightIntensity, Time.Now, 0, 0),
            };
        });
    }

    /// <summary>Plays one light sweep after a delay of <paramref name="offset"/> seconds.</summary>
    public void PlayOneShotLightAnimation(float offset)
    {
        material ??= Get<Image>()?.Material;
        if (material is null)
            Log.Error($"Material of {Node.Name} not found");
        if (IsOn)
            StartRoutine(Shine(offset));
    }

    IEnumerator Shine(float offset)
    {
        yield return Wait.Seconds(offset);
        LightIntensity = 1;
        var period = material?.GetFloat(LightMaterial.Period) ?? DefaultPeriod;
        for (var end = Time.Now + period; Time.Now < end;)
        {
            material?.Shine();
            yield return null;
        }

        LightIntensity = 0;
    }
}
