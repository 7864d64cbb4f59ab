namespace Gridora.Server;

/// <summary>Where the yards of a spin go.</summary>
interface ISpinTarget
{
    /// <summary>The yards paid, in percent of the table's.</summary>
    int YardsPercentage { get; }

    /// <summary>The experience paid, in percent of the table's.</summary>
    int ExperiencePercentage { get; }

    /// <summary>The outcome as it is paid here.</summary>
    SpinOutcome Adapt(SpinOutcome outcome) => outcome;

    /// <summary>Books the yards and notifies everybody who follows the target.</summary>
    void AddYards(uint yards);
}
