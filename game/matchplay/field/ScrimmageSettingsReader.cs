using Gridora.Config;

namespace Gridora.MatchPlay;

/// <summary>The switches of the field view.</summary>
public sealed class ScrimmageSettingsReader() : KeyValueReader("generalConfig")
{
    /// <summary>Whether each play has a yard range of its own.</summary>
    public bool IsTweakedScrimmageActive => GetBool("TweakedScrimmageActive");

    /// <summary>Whether pins that stand in an end zone are hidden.</summary>
    public bool IsEndzoneHiddenLogicActive => GetBool("EndzoneHiddenLogicActive");
}
