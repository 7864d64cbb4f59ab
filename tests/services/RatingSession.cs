/*
 * Plays one match to its end as a sure win, collects the reward, rates the game and checks that
 * the question does not return. State is prepared on the server through OnServer, while the
 * player's steps are clicks in the client.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Services;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Services;

/// <summary>A player collects the reward of a won match, and is asked for a rating once.</summary>
public sealed class RatingSession : SessionScript
{
    protected override GameHostOptions Options => new() { Prompts = true };

    protected override void Play(GameHost game)
    {
        // Set on the server first; the restart then lets the client load the new level.
        game.OnServer(world => { world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 2; });
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        game.Pass(3);
        var club = PlayerData.UserInfo.TeamId;
        var id = game.OnServer(world => world.Records.Get<Club>(club).Match!);
        // Jumps to 8 seconds before the end, which leaves time to set the score while the match
        // still runs.
        game.Skip(game.OnServer(world => world.Records.Get<Match>(id).End - world.Now) - TimeSpan.FromSeconds(8));
        game.OnServer(world =>
        {
            var match = world.Records.Get<Match>(id);
            (match.HomeScore, match.AwayScore) = match.Fixture.Home == club ? (60u, 0u) : (0u, 60u);
        });
        game.Click("UIMainPage/live/button");
        game.WaitFor<UIMatchRewardPopup>();
        game.Click("UIMatchRewardPopup/collect_label");

        game.WaitFor<UIReviewSheetPopup>();
        game.Click("Star 4");
        game.Checkpoint("review");
        // The ping time-out is off while the review popup is open and on again after the answer.
        Assert.False(TimeoutStateMessage.PingTimeoutIsEnabled);
        game.Click("rateit_ok");
        game.Pass(1);
        Assert.Equal((4, true), (StoreReview.Rating, TimeoutStateMessage.PingTimeoutIsEnabled));

        game.Click("UIFooter/competitions");
        game.PressEscape();
        game.WaitFor<UIMainPage>();
        // Back on the main page no popup opens, and the counter for this version stays at 1.
        Assert.Equal((null, 1), (UIWrapper.CurrentPopup, PlayerPrefWrapper.GetSharedInt("rate_num_shown_version_" + GR_RateIt.VersionString)));
    }
}
