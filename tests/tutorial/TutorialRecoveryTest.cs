using System.Numerics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Session;
using Gridora.Tutorial;

namespace Gridora.Tests.Tutorial;

/// <summary>Disturbs every step of the tutorial once. There must be a way on, and the totals must not change.</summary>
[Collection("host")]
public sealed class TutorialRecoveryTest
{
    public enum Disturbance { Clicks, Escape, Minimising, LostConnection, Restart }

    public static MatrixTheoryData<string, Disturbance> Cases => new(["v4", "v3"], Enum.GetValues<Disturbance>());

    [Theory, MemberData(nameof(Cases))]
    public void Every_step_leaves_a_way_on(string variant, Disturbance disturbance)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, variant);
        HashSet<string> disturbed = [];
        player.Finish(() =>
        {
            if (GR_TutorialManager.Running is not null && disturbed.Add(TutorialPlayer.Situation))
                Disturb(game, player, disturbance);
        });

        Assert.InRange(disturbed.Count, 12, 60);
        if (variant == "v4")
            player.AssertPaid(level: 2, experience: 30, energy: 62, gold: 22, helmets: 3);
        else
            player.AssertPaid(level: 4, experience: 40, energy: null, gold: 27, helmets: 3);
    }

    static void Disturb(GameHost game, TutorialPlayer player, Disturbance disturbance)
    {
        switch (disturbance)
        {
            case Disturbance.Clicks:
                // The header, the middle of the page, and the footer's home button.
                foreach (var share in new Vector2[] { new(0.25f, 0.96f), new(0.5f, 0.55f), new(0.1f, 0.04f) })
                    game.ClickAt(share * Screen.Pixels);
                break;
            case Disturbance.Escape:
                game.PressEscape();
                break;
            case Disturbance.Minimising:
                game.Minimise();
                game.Skip(TimeSpan.FromSeconds(45));
                game.Resume();
                break;
            case Disturbance.LostConnection:
                game.Switchboard("disconnect?reason=ServerOffline");
                game.PassUntil(() => Network.Tcp!.IsConnected && !Managers.Get<ReconnectionManager>()!.IsReconnecting);
                break;
            case Disturbance.Restart:
                player.RestartGame();
                break;
        }
    }
}
