/*
 * Passes the yards that SlotsManager reports for tutorial spins on to TrainingManager while this
 * manager is enabled.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.MatchPlay;

namespace Gridora.Tutorial;

/// <summary>Adds the yards of the academy's scripted spins to its leaderboard.</summary>
public sealed class TutorialTrainingSlotProgressionManager : BaseManager, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(SlotsManager), typeof(TrainingManager)];

    public void Enable() => Managers.Get<SlotsManager>()!.OnTrainingTutorialProgressionSlotted += AddYards;

    /// <summary>
    /// Unlike Enable, this tolerates a missing SlotsManager, since there is then nothing to
    /// unsubscribe from.
    /// </summary>
    public void Disable() => Managers.Get<SlotsManager>()?.OnTrainingTutorialProgressionSlotted -= AddYards;

    static void AddYards(uint yards) => Managers.Get<TrainingManager>()!.OnTrainingTutorialProgression(yards);
}
