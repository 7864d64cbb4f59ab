namespace Gridora.Server;

/// <summary>The extent of a club's chat. Its id is the club's; each line is a <see cref="ChatLine"/> of its own.</summary>
[StoredAs("ChatLog")]
sealed class ChatLog : Record
{
    /// <summary>The number of the newest line; lines count from 1.</summary>
    public long Last { get; set; }

    public DateTimeOffset LastTime { get; set; }

    public string LineId(long number) => $"{Id}-{number}";
}
