namespace Gridora.Server;

/// <summary>Where the yards of a spin go.</summary>
interface ISpinTarget
{
    /// <summary>The yards paid, in percent of the table's.</summary>
    int YardsPercentage { get; }

    /// <summary>The experience paid, in percent of the table's.</summary>
    int ExperiencePercentage { get; }

    /// <summary>Books the yards and notifies everybody who follows the target.</summary>
    void AddYards(uint yards);
}
