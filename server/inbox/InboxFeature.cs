/*
 * Connects the inbox to the server's requests and events: a client can read its entries or collect
 * one, and a deleted account is passed on to have its sender data masked. For the switchboard it
 * adds a POST route that sends a sample entry to a chosen player.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Stored notifications. Other features put entries in through <see cref="Inbox"/>.</summary>
sealed class InboxFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.NotificationRequest, (caller, _) => Inbox.Answer(caller));
        registry.Request(RequestType.CollectNotificationRequest, (caller, request) => InboxBonuses.Collect(caller, request.CollectNotificationRequest));
        registry.On<AccountDeleted>(Inbox.MaskSender);
        registry.Ignore(RequestType.RegisterPushNotificationsRecipient);
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world) => board.MapPost("/inbox", (string player, string kind) =>
    {
        // Checked first because SampleEntries.Send indexes its dictionary directly and would throw
        // on an unknown kind.
        if (!SampleEntries.Kinds.Contains(kind))
            return Results.BadRequest($"kind is one of: {string.Join(", ", SampleEntries.Kinds)}");
        world.Do(() => SampleEntries.Send(world, world.Records.Get<Player>(player), kind));
        return Results.Ok();
    });
}
