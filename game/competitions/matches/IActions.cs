namespace Gridora.Competitions;

/// <summary>The plays of the subscribed match. Implemented by their manager.</summary>
public interface IActions
{
    /// <summary>Raised when the player joins a play, with its id and its end time (null if already past).</summary>
    Action<string, DateTime?>? OnActionJoin { get; set; }

    /// <summary>Joins a play. Returns false if the match has no such play.</summary>
    bool JoinAction(string actionId);
}
