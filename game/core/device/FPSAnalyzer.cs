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
/// Measures the frame rate in samples, averages them, and keeps a reference that moves only when the average has
/// changed for good.
/// </summary>
public sealed class FPSAnalyzer : Component
{
    readonly List<float> samples = [];
    readonly List<FpsVariation> variations = [];
    int frameCount;
    float totalTime;

    /// <summary>Seconds of a sample.</summary>
    public float timeStep = 1;

    /// <summary>Samples of an average.</summary>
    public int iterationsBeforeEvaluateChange = 5;

    /// <summary>By how much an average may differ from the reference before it takes its place.</summary>
    public float fpsChangeRange = 3;

    /// <summary>How many changes are remembered.</summary>
    public int variationsBufferSize = 10;

    /// <summary>Gets the new reference and the old one.</summary>
    public Action<float, float>? OnFpsChanged { get; set; }

    public float GetFps { get; private set; }

    public float GetFpsAvg { get; private set; }

    /// <summary>0 until the first average.</summary>
    public float GetCurrentRefFps { get; private set; }

    public FpsVariation GetLastVariation => variations.FirstOrDefault();

    /// <summary>The newest first.</summary>
    public IReadOnlyList<FpsVariation> GetVariations => variations;

    /// <summary>The mean; of four and more values without one lowest and one highest.</summary>
    public static float GetAverage(IReadOnlyCollection<float> values) =>
        values.Count < 4 ? values.Average() : (values.Sum() - values.Min() - values.Max()) / (values.Count - 2);

    protected override void OnEnabled()
    {
        samples.Clear();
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

    /// <summary>Takes a frame rate that was measured.</summary>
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
