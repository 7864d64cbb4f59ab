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
/// Reads the sheets of a feature and keeps what they say. There is one object of each reader, listed in
/// <see cref="ConfigurationReaders"/>.
/// </summary>
public interface IConfigurationReader
{
    PrioritySortingOrder Priority { get; }

    /// <summary>Called for each new file; must rebuild all of the reader's data.</summary>
    void OnConfigFileParsed(IFileParser parser);
}
