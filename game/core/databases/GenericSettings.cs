using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Settings that belong to no single feature.</summary>
public sealed class GenericSettings : Asset
{
    public float SoundsVolume = 1;

    /// <summary>Seconds before the loading panel appears, in cases where it is delayed.</summary>
    public float LoadWaitTime = 0.2f;

    public int MinTeamNameLenght = 3;
    public int MaxTeamNameLenght = 20;

    /// <summary>Words that a team name must not contain (case-insensitive).</summary>
    public List<string> ProfanityFilters = ["fuck", "shit", "cunt", "whore", "nazi"];

    /// <summary>How long the play screen waits before it suggests an account to a guest again.</summary>
    public int CooldownMinutes = 60;

    /// <summary>Hides chat messages from before the player joined.</summary>
    public bool FilterChatHistoryByJoin;

    /// <summary>Shows a welcome message for new members in the chat.</summary>
    public bool EnableWelcomeNotification;

    /// <summary>The number of seasons of a club's history that are shown initially and added each time.</summary>
    public int HistoryChunkSize = 3;

    /// <summary>Seconds between refreshes of the chat's timestamps.</summary>
    public float TimestampUpdateTime = 10;

    public bool HighlightTeammateName = true;
    public string HighlightedTeammateNameColorHex = "FFC21C";
}
