/*
 * Stores one chat message as a record of its own, so that lines can be found and removed singly by
 * id.
 */
using Varnu.Teams;

namespace Gridora.Server;

[StoredAs("ChatLine")]
sealed class ChatLine : Record
{
    /// <summary>
    /// Counts within the club's log; paging steps down from it.
    /// </summary>
    public required long Number { get; init; }

    public required ChatMessage Message { get; init; }
}
