/*
 * Connects client requests and web routes about players to the static classes that do the work.
 * Register binds request types to handlers, MapRoutes serves avatar images and MapSwitchboard
 * lists who is online. Web handlers that read records do so inside world.Do.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Accounts, login, presence, profiles and avatars.</summary>
sealed class PlayersFeature : Feature
{
    /// <summary>
    /// The order matters: the opponent route uses the first size.
    /// </summary>
    static readonly int[] avatarSizes = [128, 320, 480];

    public override void Register(Registry registry)
    {
        registry.AnonymousRequest(RequestType.CreateSessionRequest, (caller, request) => Login.Open(caller, request.CreateSessionRequest));
        registry.Ignore(RequestType.UpdateLocaleInfoRequest);
        registry.Request(RequestType.LinkAccountRequest, (caller, request) => Accounts.Link(caller, request.LinkAccountRequest));
        registry.Request(RequestType.UsersOnlineRequest, (caller, request) => Presence.Answer(caller, request.UsersOnlineRequest));
        registry.Request(RequestType.PlayerInfoRequest, (caller, request) => PlayerCards.Answer(caller, request.PlayerInfoRequest));
        registry.Request(RequestType.UpdateNickName, (caller, request) => PlayerCards.Rename(caller, request.UpdateNickName));

        // Tick compares the present with one second ago, so a longer interval would miss shift
        // changes of bots.
        registry.EverySecond(Presence.Tick);
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        // The size is checked first, so a request for 200 pixels gets NotFound without a record
        // lookup.
        routes.MapGet("/v1/user/avatar/{id}/size/{pixels:int}", (string id, int pixels) =>
            avatarSizes.Contains(pixels) && world.Do(() => world.Records.Find<Player>(id)) != null
                ? Avatar(id, pixels)
                : Results.NotFound());
        // No record is looked up here, so an image is drawn for any id.
        routes.MapGet("/v1/user/avatar/{id}/opponent/{is:bool}", (string id) => Avatar(id, avatarSizes[0]));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Concat runs through the whole query inside world.Do, so nothing reads the online list
        // after it returns.
        board.MapGet("/players", () => world.Do(() =>
            string.Concat(world.Online.Keys.Select(world.Records.Get<Player>).Select(player => $"{player.Id} {player.Name}\n"))));
    }

    static IResult Avatar(string id, int pixels) => Results.Bytes(Avatars.Draw(id, pixels), "image/png");
}
