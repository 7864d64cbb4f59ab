using Gridora.Home;
using Gridora.Login;
using Gridora.Rewards;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Login;

/// <summary>A guest schedules the deletion, is reminded at the next start, cancels it, and still has the account after the deadline.</summary>
public sealed class DeletionSession : SessionScript
{
    public static void Schedule(GameHost game)
    {
        AccountsSession.ClickSetting(game, "options_delete");
        game.Checkpoint("information");
        game.Click("deletion_delete");
        game.WaitFor<UIDeletionConfirmationPopup>();
        game.Checkpoint("scheduled");
    }

    protected override void Play(GameHost game)
    {
        var player = game.PlayerId;
        Schedule(game);
        Assert.EndsWith(": 6", game.Text("popupText"));

        Return(game, TimeSpan.FromDays(2));
        LeaveDailyRewards(game);
        game.WaitFor<UIDeletionWarningPopup>();
        game.Checkpoint("warning");
        Assert.EndsWith(": 4", game.Text("UIDeletionWarningPopup/popupText"));
        game.Click("deletion_cancel");
        game.WaitFor<UIDeletionCancelledPopup>();
        game.Checkpoint("cancelled");

        Return(game, TimeSpan.FromDays(6));
        LeaveDailyRewards(game);
        game.Pass(2);
        Assert.Equal(player, game.PlayerId);
        Assert.DoesNotContain(UIWrapper.PopupSystem!.ActivePopups, popup => popup is UIDeletionWarningPopup);
    }

    /// <summary>Restarts the game later. The server is down meanwhile, so that it does not simulate every second.</summary>
    public static void Return(GameHost game, TimeSpan after)
    {
        game.StopServer();
        game.RestartGame(after, game.StartServer);
    }

    static void LeaveDailyRewards(GameHost game)
    {
        game.WaitFor<UIDailyRewardsPage>();
        UIWrapper.OpenPage<UIMainPage>();
    }
}
