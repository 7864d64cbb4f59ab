using System.Text;
using Google.Protobuf;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Stores and delivers chat lines. A club has no chat until its first human member needs it.</summary>
static class ChatLogs
{
    public const int PageSize = 20;
    const int KeptLines = 2000;

    /// <summary>Stores a line and sends it to all members, the author too.</summary>
    /// <param name="time">For something that was simulated late.</param>
    public static void Post(World world, Club club, string senderId, ChatMessageExt content, DateTimeOffset? time = null)
    {
        if (Clubs.HumanCount(world, club) == 0)
            return;
        var log = Of(world, club);
        var message = Append(world, log, senderId, content, time ?? world.Now);
        world.SendTeamEvent(club, new() { NewChatMessage = new() { TeamId = club.Id, Message = message } });
    }

    /// <summary>The lines before the cursor, newest first. An unknown cursor gives the newest page.</summary>
    public static List<ChatMessage> Page(World world, Club club, string cursor)
    {
        var log = Of(world, club);
        var number = world.Records.Find<ChatLine>(cursor) is { } known && log.LineId(known.Number) == cursor ? known.Number - 1 : log.Last;
        var page = new List<ChatMessage>();
        for (; number > Math.Max(0, log.Last - KeptLines) && page.Count < PageSize; number--)
            if (world.Records.Find<ChatLine>(log.LineId(number)) is { } line)
                page.Add(line.Message);
        return page;
    }

    /// <summary>
    /// Clients sort lines by time, and take those after the last read one for unread. So each line gets a later time than the previous
    /// one if the clock has been set back.
    /// </summary>
    public static ChatMessage Append(World world, ChatLog log, string senderId, ChatMessageExt content, DateTimeOffset time)
    {
        var id = log.LineId(++log.Last);
        time = log.LastTime > time ? log.LastTime.AddSeconds(1) : time;
        log.LastTime = time;
        world.Records.Remove<ChatLine>(log.LineId(log.Last - KeptLines));
        return world.Records.Add(new ChatLine
        {
            Id = id,
            Number = log.Last,
            Message = new() { Id = id, Datetime = time.ToWire(), SenderId = senderId, Extension = content.ToByteString() },
        }).Message;
    }

    /// <summary>Leaves the club with an empty chat. Numbering continues, so that no line id is used twice.</summary>
    public static void Clear(World world, Club club)
    {
        var log = world.Records.GetOrAdd<ChatLog>(club.Id);
        for (var number = log.Last; number > Math.Max(0, log.Last - KeptLines); number--)
            world.Records.Remove<ChatLine>(log.LineId(number));
    }

    /// <summary>Removes a player's lines, the notices about the player, and the lines in which bots use the player's name.</summary>
    public static void RemoveLinesOf(World world, Player player)
    {
        static bool Mentions(ChatLine line, string text) => line.Message.Extension.Span.IndexOf(Encoding.UTF8.GetBytes(text)) >= 0;

        var lines = world.Records.Where<ChatLine>(line => line.Message.SenderId == player.Id || Mentions(line, player.Id));
        var greetings = world.Records.Where<ChatLine>(line => Mentions(line, player.Name))
            .Where(line => world.Records.Find<Player>(line.Message.SenderId) is { IsBot: true });
        foreach (var line in lines.Concat(greetings))
            world.Records.Remove<ChatLine>(line.Id);
    }

    static ChatLog Of(World world, Club club)
    {
        if (world.Records.Find<ChatLog>(club.Id) is { } log)
            return log;
        log = world.Records.Add(new ChatLog { Id = club.Id });
        PastChat.Write(world, club, log);
        return log;
    }
}
