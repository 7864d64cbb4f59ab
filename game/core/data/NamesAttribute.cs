namespace Gridora.Core;

/// <summary>
/// Marks strings that are ids of game content, and of which kind. A test checks that every such id exists, because a missing one
/// would fail silently at run time.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    /// <summary>A text id in the language files.</summary>
    public const string Text = "text";

    /// <summary>A key in one of the settings sheets.</summary>
    public const string Setting = "setting";

    public const string Sound = "sound";

    public string Kind => kind;
}
