/*
 * Finds a node of a visual by its key; the first entry with that key wins, and an unknown key
 * gives null.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Named places inside an offer's visual.</summary>
public sealed class UIPromoVisualReferences : Component
{
    public const string ExitButtonContainer = "exit_button_container";

    public List<Reference> references = [];

    public Node? GetReference(string key) => references.Find(reference => reference.Key == key)?.Value;

    [Data]
    public sealed record Reference(string Key, Node Value);
}
