using Gridora.Config;

namespace Gridora.Tutorial;

/// <summary>A spin of the academy, which is written in advance.</summary>
public sealed record TrainingFtueStep(int Id, int Phase, int Step, int DeltaYards);

/// <summary>All spins of the academy. Their ids run on from one training to the next.</summary>
public sealed class TrainingFtueReader : IConfigurationReader
{
    List<TrainingFtueStep> steps = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public TrainingFtueStep? GetStep(int id) => steps.Find(step => step.Id == id);

    /// <summary>Those of one training.</summary>
    public IEnumerable<TrainingFtueStep> GetSteps(int phase) => steps.Where(step => step.Phase == phase);

    public void OnConfigFileParsed(IFileParser parser) => steps =
    [
        .. parser.GetEntries("ftueV3")
            .Select(row => new TrainingFtueStep(row.GetInt("id"), row.GetInt("phase"), row.GetInt("step"), row.GetInt("deltaYards")))
            .OrderBy(step => step.Id),
    ];
}
