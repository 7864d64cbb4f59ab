/*
 * Maps the addresses that clients fetch over plain HTTP, from status and configuration files to
 * avatars, purchases, tournaments and teams. Handlers for game data build a message inside
 * World.Do and pass it to GameData, which turns it into bytes, or into an error status if there is
 * none. Avatars are drawn from the id and the size alone, so that work stays outside World.Do.
 */
using Google.Protobuf;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Everything that clients fetch by address.</summary>
static class HttpRoutes
{
    /// <summary>
    /// In pixels. Other sizes get a 404, and the first entry is also the size of opponents'
    /// pictures, so the order matters.
    /// </summary>
    static readonly int[] AvatarSizes = [128, 320, 480];
    const string AnyName = "__ALL__";

    public static void Map(IEndpointRouteBuilder pages, World world)
    {
        pages.MapGet("/status", () => Json($$"""{"status":"{{world.Switches.Status}}"}"""));
        pages.MapGet("/client_config.json", () => Json("""{"is_guest_enabled":true}"""));
        pages.MapGet("/configuration/{version}/{file}", (string version, string file) =>
            world.Content.FindFile(version, file) is { } path && !world.Do(() => world.Switches.BrokenFiles.Contains(file))
                ? Results.File(path, "application/json")
                : Results.NotFound());

        // For the stand-in of the phone's store, when the player has "paid".
        pages.MapPost("/store/purchase/{product}", (string product) => Json(world.Do(() => Store.Sell(world, product))));

        // The size is compared first, so a request for 200 pixels is refused without entering the
        // world.
        pages.MapGet("/v1/user/avatar/{id}/size/{pixels:int}", (string id, int pixels) =>
            AvatarSizes.Contains(pixels) && world.Do(() => world.Records.Find<Player>(id)) != null
                ? Avatar(id, pixels)
                : Results.NotFound());
        // The last segment must parse as true or false for the route to match, but both give the
        // same picture. The id is not looked up, so an unknown one gets a picture too.
        pages.MapGet("/v1/user/avatar/{id}/opponent/{is:bool}", (string id) => Avatar(id, AvatarSizes[0]));

        pages.MapGet("/tournaments/teams/{team}/visible_matches", (HttpContext page, string team) =>
            GameData(page, "tournaments", world.Do(() => LeagueMessages.VisibleMatches(world, team))));
        // Splits "a,b" into two ids. A request without ids still passes an array with one entry,
        // not an empty one.
        pages.MapGet("/tournaments/teams/{team}/leagues", (HttpContext page, string team, string? ids) =>
            GameData(page, "tournaments", world.Do(() => LeagueMessages.Competitions(world, team, (ids ?? "").Split(',')))));
        pages.MapGet("/tournaments/matches/{match}", (HttpContext page, string match) =>
            GameData(page, "tournaments", world.Do(() => LeagueMessages.Status(world, match))));
        pages.MapGet("/teams/{team}/profile", (HttpContext page, string team) =>
            GameData(page, "teams", world.Do(() => ClubMessages.Profile(world, team))));
        // The handler leaves {text} unbound because SearchText needs the undecoded address.
        pages.MapGet("/teams/joinable/player/{player}/count/{count:int}/search/{text}", (HttpContext page, string player, int count) =>
            GameData(page, "teams", world.Do(() => ClubMessages.Joinable(world, player, count, SearchText(page)))));
    }

    /// <summary>Clients sort what they fetched by this header, not by what they asked for.</summary>
    static IResult GameData(HttpContext page, string decoder, IMessage? message)
    {
        if (message == null) return Results.StatusCode(StatusCodes.Status503ServiceUnavailable);
        page.Response.Headers["decoder"] = decoder;
        return Results.Bytes(message.ToByteArray(), "binary/octet");
    }

    static IResult Avatar(string id, int pixels) => Results.Bytes(Avatars.Draw(id, pixels), "image/png");

    static IResult Json(string text) => Results.Text(text, "application/json");

    /// <summary>Read from the address as it came, since a decoded one no longer tells a typed slash from its own.</summary>
    static string SearchText(HttpContext page)
    {
        // The order matters: the query is cut off first, as it may contain slashes, and decoding
        // comes last. A path ending in "/search/a%2Fb?x=1" gives "a%2Fb" and then "a/b"; decoded
        // before the split, it would give only "b".
        var address = page.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget;
        var text = Uri.UnescapeDataString(address.Split('?')[0].Split('/')[^1]);
        return text == AnyName ? "" : text;
    }
}
