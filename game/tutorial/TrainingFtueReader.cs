using Gridora.Config;

namespace Gridora.Tutorial;

/// <summary>A scripted spin of the academy.</summary>
public sealed record TrainingFtueStep(int Id, int Phase, int Step, int DeltaYards, bool Tooltip);

/// <summary>Reads all academy spins. Their ids are consecutive across the trainings.</summary>
public sealed class TrainingFtueReader : IConfigurationReader
{
    List<TrainingFtueStep> steps = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public TrainingFtueStep? GetStep(int id) => steps.Find(step => step.Id == id);

    /// <summary>Returns the spins of one training.</summary>
    public IEnumerable<TrainingFtueStep> GetSteps(int phase) => steps.Where(step => step.Phase == phase);

    public void OnConfigFileParsed(IFileParser parser) => steps =
    [
        .. parser.GetEntries("ftueV3")
            .Select(row => new TrainingFtueStep(row.GetInt("id"), row.GetInt("phase"), row.GetInt("step"), row.GetInt("deltaYards"), row.GetBool("tooltip")))
            .OrderBy(step => step.Id),
    ];
}
