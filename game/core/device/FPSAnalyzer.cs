using Gridora.Engine;

namespace Gridora.Core;

public enum FpsVariation
{
    NotRegistered,
    Steady,
    Improvent,
    Worsening,
}

/// <summary>
/// Samples and averages the frame rate, and keeps a reference value that changes only when the average differs significantly.
/// </summary>
public sealed class FPSAnalyzer : Component
{
    readonly List<float> samples = [];
    readonly List<FpsVariation> variations = [];
    int frameCount;
    float totalTime;

    /// <summary>Seconds per sample.</summary>
    public float timeStep = 1;

    /// <summary>Samples per average.</summary>
    public int iterationsBeforeEvaluateChange = 5;

    /// <summary>How far an average may differ from the reference value without replacing it.</summary>
    public float fpsChangeRange = 3;

    /// <summary>How many changes are remembered.</summary>
    public int variationsBufferSize = 10;

    /// <summary>Raised with the new and the old reference value.</summary>
    public Action<float, float>? OnFpsChanged { get; set; }

    public float GetFps { get; private set; }

    public int GetIntFps => (int)MathF.Round(GetFps, MidpointRounding.ToEven);

    public float GetFpsAvg { get; private set; }

    /// <summary>0 until the first average.</summary>
    public float GetCurrentRefFps { get; private set; }

    public FpsVariation GetLastVariation => variations.FirstOrDefault();

    /// <summary>The newest first.</summary>
    public IReadOnlyList<FpsVariation> GetVariations => variations;

    /// <summary>The mean; with four or more values, the lowest and the highest are excluded.</summary>
    public static float GetAverage(IReadOnlyCollection<float> values) =>
        values.Count < 4 ? values.Average() : (values.Sum() - values.Min() - values.Max()) / (values.Count - 2);

    protected override void OnEnabled()
    {
        samples.Clear();
        GetFpsAvg = 0;
        frameCount = 0;
        totalTime = 0;
    }

    protected override void OnUpdate()
    {
        frameCount++;
        totalTime += Time.Delta;
        if (totalTime <= timeStep)
            return;
        AddSample(frameCount / totalTime);
        frameCount = 0;
        totalTime = 0;
    }

    public void AddSample(float fps)
    {
        GetFps = fps;
        samples.Add(fps);
        if (samples.Count < iterationsBeforeEvaluateChange)
            return;
        GetFpsAvg = GetAverage(samples);
        samples.Clear();
        EvaluateChange();
    }

    void EvaluateChange()
    {
        var old = GetCurrentRefFps;
        if (old > 0)
        {
            var isSteady = Math.Abs(GetFpsAvg - old) <= Math.Max(fpsChangeRange, 0.5f);
            Remember(isSteady ? FpsVariation.Steady : GetFpsAvg > old ? FpsVariation.Improvent : FpsVariation.Worsening);
            if (isSteady)
                return;
        }

        GetCurrentRefFps = GetFpsAvg;
        if (old > 0)
            OnFpsChanged?.Invoke(GetFpsAvg, old);
    }

    void Remember(FpsVariation variation)
    {
        variations.Insert(0, variation);
        if (variations.Count > Math.Max(0, variationsBufferSize))
            variations.RemoveAt(variations.Count - 1);
    }
}
