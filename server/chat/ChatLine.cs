using Varnu.Teams;

namespace Gridora.Server;

[StoredAs("ChatLine")]
sealed class ChatLine : Record
{
    public required long Number { get; init; }

    /// <summary>The author, or the player that a notice is about.</summary>
    public required string PlayerId { get; init; }

    public required ChatMessage Message { get; init; }
}
