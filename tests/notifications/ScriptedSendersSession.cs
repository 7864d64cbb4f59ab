/*
 * Puts a gift and a loss into the inbox with the player as both sender and receiver, then checks
 * how the client presents them. The expected names are read from the tutorial settings, so the
 * test follows changes to those settings.
 */
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Tutorial;

namespace Gridora.Tests.Notifications;

/// <summary>Entries from the player's own account appear as those of the tutorial's players, who have no profile.</summary>
public sealed class ScriptedSendersSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.OnServer(world =>
        {
            var player = world.Records.Get<Gridora.Server.Player>(game.PlayerId);
            Gifts.Deliver(world, player, player, new() { GiftId = world.Random.NextId(), ProductId = "energy", Quantity = 7 });
            Inbox.Put(world, player, player, new() { StandardNotification = new() { Style = "standard", ProductId = "xp", Delta = -5 } });
        });
        game.Click("UIFooter/notifications");
        game.WaitFor<UINotificationsPage>();
        game.Checkpoint("rows");
        var settings = Databases.GetSetting<TrainingTutorialSettings>();
        // The loss appears under the name from the helmet notification and is looked up by -1, not
        // by the Delta of -5 that was sent.
        Assert.True(game.Shows($"{settings.HelmetNotification.PlayerName}/-1"));
        Assert.False(game.CanClick("playerNameButton"));

        var energy = PlayerData.UserWallet.Energy;
        game.Click($"{settings.TrainingMatches[0].Players[0].DisplayName}/collect_label");
        // The borrowed name does not change the gift: the 7 that were sent are paid.
        Assert.Equal(energy + 7, PlayerData.UserWallet.Energy);
    }
}
