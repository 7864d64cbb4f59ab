namespace Gridora.Tests.Bench;

/// <summary>A benchmark and the upper limit for its result.</summary>
sealed record Figure(string Name, double Limit, Func<double> Measure);
