namespace Gridora.Tests.Bench;

/// <summary>A benchmark and the limit for its result, which is an upper one unless <paramref name="IsMinimum"/>.</summary>
sealed record Benchmark(string Name, double Limit, Func<double> Measure, bool IsMinimum = false);
