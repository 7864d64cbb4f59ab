/*
 * Plays the trophy tab from the server's record of a title to the cup on screen. CollectTitle
 * prepares one season's title, restarts the game and collects the reward, and Play then watches
 * the returned cup change.
 */
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Player;

/// <summary>A player wins the league twice in one division: the first cup unlocks, the second raises its count.</summary>
public sealed class TrophySession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var cup = CollectTitle(game, season: 1);
        // The cup has to be seen locked first, otherwise the unlocking that follows would prove
        // nothing.
        game.PassUntil(() => !cup.midPlacement.IsUnlocked, atMost: 6);
        game.Checkpoint("locked");
        game.PassUntil(() => cup.midPlacement.IsUnlocked, atMost: 2);
        game.Checkpoint("unlocked");
        Assert.Equal("x1", cup.trophyNumber.Text);
        Assert.False(game.Shows("UIProfilePopup/notificationGo"));

        cup = CollectTitle(game, season: 2);
        // The old count must still show before the new one replaces it, so the change happens in
        // view of the player.
        game.PassUntil(() => cup.trophyNumber.Text == "x1", atMost: 6);
        game.PassUntil(() => cup.trophyNumber.Text == "x2", atMost: 2);
        Assert.Equal("2", game.Text("Statistics/Value[4]"));
    }

    /// <summary>
    /// Returns right after the click on collect, so the caller can still observe the change from
    /// its start.
    /// </summary>
    static UITrophyContainer CollectTitle(GameHost game, int season)
    {
        var id = game.PlayerId;
        game.OnServer(world =>
        {
            var player = world.Records.Get<Gridora.Server.Player>(id);
            var club = world.Records.Get<Club>(player.ClubId!);
            SeasonRecords.Record(world, player, club, season, new(season, club.Division, 1, null));
        });
        game.Switchboard($"reward?player={id}&kind=career&place=1");
        // The title and the reward are entered on the server while the game runs; the restarted
        // game then finds both waiting.
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        game.PassUntil(() => game.Shows("UIHeader/notificationGo"));
        game.Click("UIHeader/avatar");
        game.Checkpoint($"waiting-{season}");
        game.Click("Tabs/profile_trophies");
        game.WaitFor<UICareerRewardPopup>();
        var cup = game.Find("profileList/Trophy[0]").Get<UITrophyContainer>()!;
        game.Click("UICareerRewardPopup/collect_label");
        return cup;
    }
}
