namespace Gridora.Server;

/// <summary>
/// A row of the saved world, stored as JSON. A subclass is sealed, has a <see cref="StoredAsAttribute"/>, and holds its state
/// in public auto-properties with <c>set</c> or <c>init</c>. Property names are part of the file format: when you rename one,
/// give it a <c>[JsonPropertyName]</c> with the old name.
/// </summary>
abstract class Record
{
    public string Id { get; init; } = "";
}
