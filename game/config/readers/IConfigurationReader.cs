namespace Gridora.Config;

/// <summary>When a reader gets a new file. Those of the same order must not need each other.</summary>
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

    /// <summary>Gets each new file, and builds all of its data anew.</summary>
    void OnConfigFileParsed(IFileParser parser);
}
