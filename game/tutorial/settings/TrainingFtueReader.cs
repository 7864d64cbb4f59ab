using Gridora.Config;

namespace Gridora.Tutorial;

/// <summary>Reads all academy spins. Their ids are consecutive across the trainings.</summary>
public sealed class TrainingFtueReader : IConfigurationReader
{
    List<TrainingFtueStep> steps = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public TrainingFtueStep? GetStep(int id) => steps.Find(step => step.Id == id);

    /// <summary>Returns the spins of one training.</summary>
    public IEnumerable<TrainingFtueStep> GetSteps(int phase) => steps.Where(step => step.Phase == phase);

    /// <summary>Phase by phase in the order of the sheet, and by id within a phase.</summary>
    public IReadOnlyList<TrainingFtueStep> GetAllSteps() => steps;

    /// <summary>False only if the step belongs to the training and an earlier one does too.</summary>
    public bool IsFirstStep(int trainingId, int stepId) => !GetSteps(trainingId).Skip(1).Any(step => step.Id == stepId);

    public void OnConfigFileParsed(IFileParser parser) =>
        steps = [.. parser.GetEntries("ftueV3").Select(Read).GroupBy(step => step.Phase).SelectMany(phase => phase.OrderBy(step => step.Id))];

    static TrainingFtueStep Read(IEntryParser row) => new(
        row.GetInt("id"), row.GetInt("phase"), row.GetInt("step"), row.GetBool("tooltip"),
        TrainingFtueStepSlot.Of(row.GetStringList("slot"), row.GetBool("result"), row.GetInt("deltaExp"), row.GetInt("deltaYards")));
}
