/*
 * Defines two pictures of the chat, one of ordinary talk and one of team events. Each sample joins
 * a team, prepares what its lines refer to, and then has Show open the chat and deliver the lines
 * as a page from the server. Matches, read marker and tip must be in place before Show, since the
 * view is built from them.
 */
using Gridora.Chat;
using Gridora.Core;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Varnu.Teams;
using static Gridora.Tests.Chat.FakeChat;

namespace Gridora.Tests.Chat;

public sealed class ChatSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        new("ChatTalk", () =>
        {
            JoinTeam();
            // The help request in line f names this match, so it refers to one that exists.
            FakeServer.Matches(FakeSeason.Match("live", -20));
            // Sets the marker to the time of line c, so that the lines from d on are newer than
            // what was read.
            Manager.SaveLastReadMessageTimestamp(DateTimeUtils.ConvertFromIso(FakeSeason.At(-840)));
            Show(
                Said("a", -90_000, "Good win, Okoro! 22-21, my heart.", Juno),
                Notice("b", -900, new() { MatchStart = new() { Cup = "main_league", Division = 3 } }),
                Said("c", -840, "Anvils always save energy for play 8. Don’t spend it all early."),
                Notice("d", -600, new() { Join = new() { PlayerId = Okoro } }),
                Line("e", -300, new() { Captain = new() { Message = "All in on play 8! Go x3 if you can. Juno, you lead the run." } }, Marisol),
                Line("f", -180, new() { Assistance = new() { MatchId = "live", ActionId = "p8" } }),
                Said("g", 0, "On my way. 36 energy left, all of it for play 8!", Juno));
        }),
        new("ChatEvents", () =>
        {
            JoinTeam();
            // Put straight into the held lines, without being decoded from a message, and before
            // the view opens.
            Manager.LocalChatMessages.Add(new ChatDataReceivedTip("tip_help", "2", FakeSeason.At(-60), "", "tip_header", ""));
            Show(
                Notice("a", -900, new() { CupWinner = new() { Cup = "gridora_cup", Division = 3 } }),
                Notice("b", -800, new() { CupLost = new() { Cup = "gridora_cup", Division = 4 } }),
                Notice("c", -700, new() { LeagueWinner = new() { Division = 10 } }),
                Notice("d", -600, new() { LogoUpdated = new() { Logo = new() { Bg = 7 } } }),
                Notice("e", -500, new() { CaptainChanged = new() { PlayerId = Juno } }),
                Notice("f", -400, new() { Kick = new() { PlayerId = Okoro } }),
                Line("g", -300, new() { Assistance = new() { MatchId = "old", ExtraContent = "sp_TeamLogo_03;sp_TeamLogo_09" } }, Juno));
        }),
    ];

    static void Show(params ChatMessage[] lines)
    {
        // Opened first, so the page arrives in a view that is already showing.
        ClubChat.Open();
        Page(lines);
    }
}
