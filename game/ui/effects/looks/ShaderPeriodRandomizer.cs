using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Restarts the light sweep of its graphic's material at random intervals.</summary>
public sealed class ShaderPeriodRandomizer : Component
{
    /// <summary>In seconds.</summary>
    public float RandomPeriodMin;
    public float RandomPeriodMax;

    Material? mat;
    float currentPeriod;
    float elapsed;

    public void Restart()
    {
        currentPeriod = Chance.Float(RandomPeriodMin, RandomPeriodMax);
        elapsed = 0;
        mat?.SetFloat(LightMaterial.Start, Time.Now);
    }

    protected override void OnCreated()
    {
        mat = Get<Graphic>()?.Material;
        Restart();
    }

    protected override void OnUpdate()
    {
        elapsed += Time.Delta;
        // Nothing needs redrawing between two sweeps.
        if (elapsed <= mat?.GetFloat(LightMaterial.Period))
            mat.Shine();
        if (elapsed > currentPeriod)
            Restart();
    }
}
