using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.Server;

/// <summary>
/// A player's progress through the tutorial. The client plays it alone and reports a growing number: the academy's row id, or the
/// short variant's phase above an offset. Each report pays what the client has shown as won up to there.
/// </summary>
static class Tutorial
{
    const int FirstSpinsWithoutMultiplier = 5;

    public static bool IsOn(World world) => world.Switches.Tutorial ?? world.Options.Tutorial;

    public static bool IsRunning(World world, string playerId) => world.Records.Find<TutorialState>(playerId) is { IsRunning: true };

    /// <summary>The short variant's match is paid only as a whole, so a refill during it would overwrite the client's energy.</summary>
    public static bool HoldsEnergy(World world, Player player) => IsRunning(world, player.Id) && player.TutorialPhase >= Offset(world);

    public static void Begin(World world, Player player) =>
        world.Records.Add(new TutorialState { Id = player.Id, IsRunning = true, SpinsUntilMultiplier = FirstSpinsWithoutMultiplier });

    /// <summary>Ends the tutorial without paying for it.</summary>
    public static void Skip(World world, Player player)
    {
        world.Records.Remove<TutorialState>(player.Id);
        if (player.ClubId == null)
            Clubs.AssignFirstClub(world, player);
    }

    public static void SavePhase(Caller caller, FTUERequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        // A reconnected client reports an earlier phase; progress never goes back.
        var (from, to) = ((int)player.TutorialPhase, (int)Math.Max(player.TutorialPhase, Math.Min(request.Phase, int.MaxValue)));
        player.TutorialPhase = (uint)to;
        if (world.Records.Find<TutorialState>(player.Id) is { IsRunning: true } state)
        {
            var isShort = to >= Offset(world);
            var last = isShort ? Offset(world) + Settings(world).Int("minimalFtuePhases", 4) : AcademyRows(world).Select(row => row.Int("id")).DefaultIfEmpty().Max();
            state.IsRunning = to <= last;
            // The client has counted the goods itself, so it is not told.
            if (Goods(world, isShort ? Math.Max(from, Offset(world)) : from, to).ToList() is [_, ..] goods)
                Pay(world, player, goods);
            // Except at the end: a player who was kicked has counted the repeated spins twice.
            if (!state.IsRunning)
                world.Send(player.Id, new() { WalletUpdates = Wallet.Totals(player) });
        }

        caller.Reply(new() { FtueResponse = new() { Phase = player.TutorialPhase } });
    }

    /// <summary>Delivers a gift of the academy to a teammate, at most as often as the academy offers one.</summary>
    public static void SendGift(Caller caller, FTUEGiftRequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        if (world.Records.Find<TutorialState>(player.Id) is not { IsRunning: true } state
            || state.GiftsSent >= AcademyRows(world).Count(row => TripleOf(row) == Gifts.Product)
            || world.Records.Find<Player>(request.RecipientId) is not { ClubId: not null } receiver || receiver.ClubId != player.ClubId || receiver == player
            || Settings(world).Prizes($"ftueGiftOption{(int)request.GiftType + 1}") is not [var (product, amount), ..])
            return;
        state.GiftsSent++;
        Gifts.Deliver(world, player, receiver, new GiftData { GiftId = world.Random.NextId(), ProductId = product, Quantity = (uint)amount });
    }

    static SheetRow Settings(World world) => world.Content.Settings("ftueGeneralConfig");

    static int Offset(World world) => Settings(world).Int("minimalFtueStepsOffset", 200);

    static IEnumerable<SheetRow> AcademyRows(World world) => world.Content.Rows("ftueV3");

    static void Pay(World world, Player player, List<(string Product, int Amount)> goods) =>
        Wallet.Change(world, player, [.. goods.GroupBy(good => good.Product, (product, same) => (product, same.Sum(good => good.Amount)))]);

    /// <summary>What the positions from <paramref name="from"/> up to but excluding <paramref name="to"/> cost and win.</summary>
    static IEnumerable<(string Product, int Amount)> Goods(World world, int from, int to)
    {
        foreach (var row in AcademyRows(world).Where(row => row.Int("id") >= from && row.Int("id") < to && row.Text("slot") != ""))
        {
            yield return (Products.Energy, -1);
            if (row.Int("deltaExp") > 0)
                yield return (Products.Experience, row.Int("deltaExp"));
            else if (row.Int("deltaYards") <= 0 && TripleOf(row) is { } card)
                foreach (var product in new[] { Products.Energy, Products.Gold, Products.Helmets, Products.Experience }.Where(card.Contains))
                    yield return (product, 1);
        }

        foreach (var row in world.Content.Rows("ftueRewards").Where(row => row.Int("position") >= from && row.Int("position") < to))
            foreach (var good in row.Prizes("goods").Append((Products.Energy, -row.Int("spins"))))
                yield return good;
    }

    static string? TripleOf(SheetRow row) => row.Text("slot").Split(',', StringSplitOptions.TrimEntries) is [var a, var b, var c] && a == b && b == c ? a : null;
}
