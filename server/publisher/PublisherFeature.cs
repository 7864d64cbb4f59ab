using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The publisher's services: news, company pages, reward links and the message that comes with the login.</summary>
sealed class PublisherFeature : Feature
{
    const int MaxPostedNews = 10;

    readonly List<Article> postedNews = [];
    LoginMessage? postedMessage;

    /// <summary>False in tests that popups at a new season would disturb. The switchboard can still post.</summary>
    public bool AnnouncesSeasons { get; set; } = true;

    public override void Register(Registry registry) => registry.On<BuildingLoginReply>((world, login) =>
        login.Reply.JsonMessage = (postedMessage ?? (AnnouncesSeasons ? LoginMessage.AboutLastSeason(world, login.Player) : null))?.ToWire());

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/publisher/news", (string? language) =>
            Results.Json(world.Do(() => postedNews.Concat(Articles.News(world, Texts.Of(world, language), AnnouncesSeasons)).ToList())));
        routes.MapGet("/publisher/pages/{page}", (string page, string? language) =>
            world.Do(() => Articles.Page(world, Texts.Of(world, language), page)) is { Count: > 0 } sections ? Results.Json(sections) : Results.NotFound());
        routes.MapGet("/links/grant-reward", (string? url, string? userId) => Results.Json(world.Do(() => RewardLinks.Grant(world, url ?? "", userId ?? ""))));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Clients look for news once a minute.
        board.MapPost("/news", (string title, string message, bool? urgent, string? action, string? parameters) => world.Do(() =>
        {
            postedNews.Insert(0, new(world.Random.NextId(), title, message, "news", urgent == true, action, parameters));
            if (postedNews.Count > MaxPostedNews)
                postedNews.RemoveAt(MaxPostedNews);
        }));
        // Every player sees it once, after the next login or reconnection.
        board.MapPost("/message", (string title, string message) => world.Do(() =>
        {
            postedMessage = new(world.Random.NextId(), new() { ["en"] = new(title, message) });
        }));
    }
}
