/*
 * Plays two days of the calendar against a real server: claim the first, spoil the server's
 * bundles, then claim the second with cached art. The helpers are shared with the other daily
 * rewards tests, which use them to reach the calendar and to read the balance.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Rewards;

/// <summary>Two mornings with the calendar. On the second, the server's bundle files are broken.</summary>
public sealed class DailyRewardsSession : SessionScript
{
    /// <summary>
    /// Read from the server's record and not from the client's wallet, so it proves that a prize
    /// was really paid.
    /// </summary>
    internal static uint Gold(GameHost game) =>
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Goods[Products.Gold]);

    /// <summary>
    /// The cooldown is lifted before the restart, because the calendar opens during the login that
    /// follows.
    /// </summary>
    internal static UIDailyRewardsPage RestartIntoCalendar(GameHost game)
    {
        game.Switchboard($"daily?player={game.PlayerId}&cooldown=0");
        game.RestartGame();
        return game.WaitFor<UIDailyRewardsPage>();
    }

    internal static bool HasAllArt(UIDailyRewardsPage page) => page.tiles.SelectMany(tile => tile.slots).All(slot => slot.rewardIcon.Sprite is not null);

    protected override void Play(GameHost game)
    {
        var page = RestartIntoCalendar(game);
        game.PassUntil(() => HasAllArt(page));
        Assert.IsType<Pixels>(page.tiles[0].slots[0].rewardIcon.Sprite!.Picture);
        game.Checkpoint("day-1");
        game.Click("collect_label");
        game.Checkpoint("claimed");
        // Just under twelve hours must remain until day 2, with its prize of 3 beside the
        // countdown.
        Assert.Matches(@"^11:5\d:\d\d \+3$", game.Text("day2"));
        game.WaitFor<UIMainPage>(3);

        // Every file but the .txt ones is spoilt, so art that appears after the restart can't come
        // from a fresh download.
        foreach (var file in Directory.GetFiles(Path.Combine(game.ServerFolder, "bundles", "Android_dailyRewards")))
            if (Path.GetExtension(file) != ".txt")
                File.WriteAllText(file, "broken");
        page = RestartIntoCalendar(game);
        game.PassUntil(() => HasAllArt(page), 3);
        game.Checkpoint("day-2-from-the-cache");
        var gold = Gold(game);
        game.Click("day2");
        game.WaitFor<UIMainPage>(3);
        Assert.Equal(gold + 3, Gold(game));

        game.RestartGame();
        game.WaitFor<UIMainPage>();
    }
}
