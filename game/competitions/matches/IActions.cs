namespace Gridora.Competitions;

/// <summary>The plays of the match that the player follows. Their manager is one.</summary>
public interface IActions
{
    /// <summary>The player takes part in a play: its id, and when it ends unless that is past.</summary>
    Action<string, DateTime?>? OnActionJoin { get; set; }

    /// <summary>Makes a play the one that the player takes part in. False when the match has no such play.</summary>
    bool JoinAction(string actionId);
}
