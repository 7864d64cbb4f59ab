using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Settings that belong to no single feature.</summary>
public sealed class GenericSettings : Asset
{
    public float SoundsVolume = 1;

    /// <summary>Seconds until the loading panel appears, where it waits at all.</summary>
    public float LoadWaitTime = 0.2f;

    public int MinTeamNameLenght = 3;
    public int MaxTeamNameLenght = 20;

    /// <summary>No name of a team may contain one of these, in any letter case.</summary>
    public List<string> ProfanityFilters = ["fuck", "shit", "cunt", "whore", "nazi"];

    /// <summary>How long the play screen leaves a guest alone before it proposes an account again.</summary>
    public int CooldownMinutes = 5;

    /// <summary>The chat's history ends where the player joined.</summary>
    public bool FilterChatHistoryByJoin;

    /// <summary>The chat greets new members.</summary>
    public bool EnableWelcomeNotification;

    /// <summary>Seasons of a club that are shown at first, and more each time.</summary>
    public int HistoryChunkSize = 3;

    /// <summary>Seconds between two looks at how old the chat's lines are.</summary>
    public float TimestampUpdateTime = 10;

    public bool HighlightTeammateName = true;
    public string HighlightedTeammateNameColorHex = "FFC21C";
}
