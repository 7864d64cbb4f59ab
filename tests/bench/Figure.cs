namespace Gridora.Tests.Bench;

/// <summary>Something that is measured, and the most that it may be.</summary>
sealed record Figure(string Name, double Limit, Func<double> Measure);
