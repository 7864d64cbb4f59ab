/*
 * Sends the messages with which a server announces a won minigame, so that tests can open one
 * without a real spin. WinThrow and WinGift each build an outcome and hand it to Win, which wraps
 * it in three equal cards and delivers it. Open comes after one of these and returns the handler
 * to test.
 */
using Google.Protobuf;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Ui;
using Varnu.Lobby;
using Varnu.Slot;
using Result = Varnu.Slot.ChooseTapResult.Types.Result;

namespace Gridora.Tests.MatchPlay;

/// <summary>Plays the server's part for spins that win a minigame.</summary>
static class FakeMinigames
{
    /// <summary>
    /// The table limits WinGift to three options. Only the 1200 of hard_currency exceeds the 100
    /// above which a gift is marked as a jackpot.
    /// </summary>
    static readonly (string Name, string Team, uint Crest, string Product, uint Quantity)[] gifts =
    [
        ("Tove", "Saltmarsh Herons", 2, "energy", 6), ("Wren", "Lantern Otters", 7, "hard_currency", 1200), ("Ines", "Old Mill Kestrels", 10, "defence", 1),
    ];

    public static void WinThrow(bool scores, uint guards = 2, int experience = 60)
    {
        var result = new ChooseTapResult { Result = scores ? Result.Win : Result.Lose, OpponentDefence = guards, OpponentId = "Brask" };
        // The final amount is fixed, so experience changes the gain but not the total that is
        // reported.
        var updates = new WalletUpdates { Updates = { new WalletUpdates.Types.Update { ProductId = "xp", DeltaAmount = experience, FinalAmount = 3460 } } };
        // A throw that misses pays experience only; one that scores adds 240 of progression.
        if (scores)
            updates.Updates.Add(new WalletUpdates.Types.Update { ProductId = "progression", DeltaAmount = 240 });
        Win("attack", new() { ChooseTapResult = result }, updates);
    }

    /// <summary>
    /// Options are taken from the top of the table: 1 offers Tove's gift alone, and a number above
    /// 3 still offers three.
    /// </summary>
    public static void WinGift(int options = 3) => Win("gift", new()
    {
        GiftingOutcome = new()
        {
            Options =
            {
                gifts.Take(options).Select(gift => new GiftData
                {
                    GiftId = "for " + gift.Name, ReceiverId = gift.Name, ReceiverDisplayName = gift.Name, ReceiverTeamName = gift.Team,
                    ReceiverTeamLogo = new() { Bg = gift.Crest }, ProductId = gift.Product, Quantity = gift.Quantity, IsJackpot = gift.Quantity > 100,
                }),
            },
        },
    }, new());

    public static void Win(string card, MinigameOutcome outcome, WalletUpdates updates)
    {
        UIWrapper.Preload<UIMinigamePage>();
        // The wallet updates travel as serialised bytes in the extension of the cards, not as a
        // field of their own.
        var cards = new Cards { CardsIds = { card, card, card }, MinigameOutcome = outcome, Extension = updates.ToByteString() };
        // Both messages carry the same cards object, first as the answer to the spin and then as
        // the wallet update.
        FakeServer.Send<SlotMessage>(new() { SlotResponse = new() { Cards = cards } });
        FakeServer.Send<SlotWalletUpdateMessage>(new() { SlotResponse = new() { Cards = cards } });
    }

    /// <summary>Opens the minigame that was won, without waiting for the reveal.</summary>
    public static T Open<T>() where T : UiMinigameHandler
    {
        Managers.Get<SlotsManager>()!.OpenWonMinigame();
        // The cast and Single fail the test at once if another page is open or the page doesn't
        // have exactly one handler of this type.
        return ((UIMinigamePage)UIWrapper.CurrentPage!).minigameHandlers.OfType<T>().Single();
    }
}
