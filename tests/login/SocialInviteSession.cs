/*
 * Plays one invite round: signs in, flips one friend's switch, sends, then opens the popup again.
 * The server's player records tell who joined, and the second popup must list just the friend who
 * did not.
 */
using Gridora.Connection;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Tests.Session;

namespace Gridora.Tests.Login;

/// <summary>Invited acquaintances join the game, and are not offered again.</summary>
public sealed class SocialInviteSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        AccountsSession.SignInSocial(game);
        GR_Facebook.Instance!.InviteFriends();
        game.WaitFor<UISimulatedInvitePopup>();
        game.Click("Friend[1]/Switch");
        game.Checkpoint("invite");
        // The ping timeout stays off while the popup is open and comes back after sending.
        Assert.False(TimeoutStateMessage.PingTimeoutIsEnabled);
        game.Click("simulated_invite_send");
        game.PassUntil(() => TimeoutStateMessage.PingTimeoutIsEnabled);

        game.Skip(TimeSpan.FromMinutes(1));
        // Exactly one record counts, so a friend added twice fails too.
        bool Plays(string name) => game.OnServer(world => world.Records.Where<Gridora.Server.Player>(player => player.Name == name).Count == 1);
        Assert.Equal((true, false), (Plays("Nora Lind"), Plays("Theo Marsh")));

        GR_Facebook.Instance.InviteFriends();
        game.WaitFor<UISimulatedInvitePopup>();
        Assert.Equal((false, true), (game.Shows("Nora Lind"), game.Shows("Theo Marsh")));
    }
}
