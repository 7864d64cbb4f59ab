using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>The home page's row for a training of the academy.</summary>
public sealed class TrainingTutorialMatchData(int id, TutorialStepName stepName, bool isCompleted, bool isActive) : ListItemData
{
    public int Id => id;

    public TutorialStepName StepName => stepName;

    public bool IsCompleted => isCompleted;

    public bool IsActive => isActive;
}
