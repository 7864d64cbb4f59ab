namespace Gridora.Config;

/// <summary>The order in which readers get a new file. Readers of equal priority must not depend on each other.</summary>
public enum PrioritySortingOrder
{
    TheHighest,
    VeryHigh,
    High,
    Normal,
    Low,
    VeryLow,
    TheLowest,
}

/// <summary>
/// Parses a feature's sheets and keeps the result. <see cref="ConfigurationReaders"/> creates one instance of every
/// implementation that has a public parameterless constructor.
/// </summary>
public interface IConfigurationReader
{
    PrioritySortingOrder Priority { get; }

    /// <summary>Called for each new file; must rebuild all of the reader's data.</summary>
    void OnConfigFileParsed(IFileParser parser);
}
