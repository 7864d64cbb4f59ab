using Gridora.Config;

namespace Gridora.MatchPlay;

/// <summary>The switches of the field view.</summary>
public sealed class ScrimmageSettingsReader() : KeyValueReader("generalConfig")
{
    public event Action? OnParsingComplete;

    /// <summary>Whether each play has a yard range of its own.</summary>
    public bool IsTweakedScrimmageActive => GetBool("TweakedScrimmageActive");

    /// <summary>Whether pins that stand in an end zone are hidden.</summary>
    public bool IsEndzoneHiddenLogicActive => GetBool("EndzoneHiddenLogicActive");

    public override void OnConfigFileParsed(IFileParser parser)
    {
        base.OnConfigFileParsed(parser);
        OnParsingComplete?.Invoke();
    }
}
