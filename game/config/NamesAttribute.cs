namespace Gridora.Config;

/// <summary>
/// Says that a text in the code is the name of something in the game's content, and of what. A test looks for every
/// such name there: a missing one would not fail, it would only not be seen.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NamesAttribute(string kind) : Attribute
{
    /// <summary>A text of the language files.</summary>
    public const string Text = "text";

    /// <summary>A setting of the sheet "generalConfig".</summary>
    public const string Setting = "setting";

    public string Kind => kind;
}
