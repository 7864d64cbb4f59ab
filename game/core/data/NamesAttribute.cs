namespace Gridora.Core;

/// <summary>
/// Says that the texts which the code gives here are names of something in the game's content, and of what. A test looks for every
/// such name there: a missing one would not fail, it would only not be seen.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    /// <summary>A text of the language files.</summary>
    public const string Text = "text";

    /// <summary>A setting in one of the sheets of settings.</summary>
    public const string Setting = "setting";

    /// <summary>A sound.</summary>
    public const string Sound = "sound";

    public string Kind => kind;
}
