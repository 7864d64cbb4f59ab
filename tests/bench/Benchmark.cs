namespace Gridora.Tests.Bench;

/// <summary>A benchmark and the upper limit for its result.</summary>
sealed record Benchmark(string Name, double Limit, Func<double> Measure);
