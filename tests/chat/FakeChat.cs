/*
 * Wraps chat content in the protocol's messages and hands them to FakeServer or FakeSeason for
 * delivery. JoinTeam comes first, since it sets up the session and the team whose members are the
 * senders. Said and Notice build on Line, and Texts makes numbered runs of Said. Page sends lines
 * as the reply to a request for history, while Live sends one as a team event. Texts dates its
 * lines nearly 10,000 seconds back, so live lines dated around zero come after them.
 */
using Google.Protobuf;
using Gridora.Chat;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Varnu.Teams;

namespace Gridora.Tests.Chat;

/// <summary>Delivers chat messages to the game as if a server had sent them. Times are seconds from now.</summary>
static class FakeChat
{
    public const string Okoro = "7c1e4b20-11d3-4f7a-9c1b-000000000002";
    public const string Marisol = "7c1e4b20-11d3-4f7a-9c1b-000000000003";

    public static string Juno => FakeServer.Juno.Id;

    public static GR_ChatManager Manager => Managers.Get<GR_ChatManager>()!;

    /// <summary>Puts the player into a team whose captain is Marisol.</summary>
    public static void JoinTeam()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team =>
        {
            team.Logo = new() { Bg = 1 };
            // The team already lists Juno by id but without a name, so the entry is changed here,
            // while the other two members are added.
            team.PlayersData[Juno].Name = "Juno";
            team.PlayersData[Okoro] = new() { Id = Okoro, Name = "Okoro" };
            team.PlayersData[Marisol] = new() { Id = Marisol, Name = "Marisol", IsCaptain = true };
        }));
    }

    public static ChatMessage Line(string id, double at, ChatMessageExt content, string sender = Okoro) =>
        new() { Id = id, Datetime = FakeSeason.At(at), SenderId = sender, Extension = content.ToByteString() };

    public static ChatMessage Said(string id, double at, string text = "Go!", string sender = Okoro) =>
        Line(id, at, new() { Standard = new() { Message = text } }, sender);

    /// <summary>
    /// The sender is left empty because a notice comes from no player.
    /// </summary>
    public static ChatMessage Notice(string id, double at, NotificationMessage notice) => Line(id, at, new() { Notification = notice }, "");

    /// <summary>Lines "m{first}" and following, a second apart and of different heights.</summary>
    public static IEnumerable<ChatMessage> Texts(int first, int count) =>
        Enumerable.Range(first, count).Select(i => Said($"m{i}", i - 10_000, string.Concat(Enumerable.Repeat("More yards, fewer excuses. ", 1 + i % 3))));

    /// <summary>
    /// Callers give the lines oldest first, but the reply carries them newest first, hence the
    /// reversal.
    /// </summary>
    public static void Page(params IEnumerable<ChatMessage> oldestFirst) => FakeServer.Send<GetOldChatMessages>(new()
    {
        TeamResponse = new() { Success = new() { Req = Success.Types.Req.GetChatMessages, Messages = { oldestFirst.Reverse() } } },
    });

    public static void Live(ChatMessage message) => FakeSeason.Send<GetNewChatMessage>(new TeamEvent { NewChatMessage = new() { Message = message } });
}
