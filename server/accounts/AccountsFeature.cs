/*
 * Connects the HTTP routes of the social network and the consent service to SocialNetwork,
 * Contacts and Deletions, which hold the rules. The routes that need a player go through
 * AsSocialUser or AnswerConsent, which identify the player from the bearer token and run the work
 * inside world.Do. The two accept different tokens: a Facebook-realm login for the social routes,
 * and for the consent routes the token issued with the login reply. Event handlers put that token
 * into the reply, restore deletion jobs and clear a deleted player's invitations.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The simulated outside services that belong to an account: the social network and the consent service.</summary>
sealed class AccountsFeature : Feature
{
    const string DeletionHelp = """
        Deleting your Gridora account

        A deletion takes effect after a waiting period. Until then you can keep playing, and cancel it in the settings.
        At the deadline your player, goods, chat messages and linked sign-ins are removed and you leave your club.
        This cannot be undone.
        """;

    public override void Register(Registry registry)
    {
        registry.On<BuildingLoginReply>((world, login) => login.Reply.LoginSuccess.GdprToken = Deletions.IssueToken(world, login.Player));
        // Deadlines are stored with the player, so the deletion jobs can be set again from them,
        // here and after a time skip, each later by the world's maximum clock error.
        registry.On<WorldOpened>((world, _) => Deletions.ScheduleAgain(world));
        registry.On<TimeSkipped>((world, _) => Deletions.ScheduleAgain(world));
        registry.On<AccountDeleted>((world, deleted) => SocialNetwork.RemoveInvitesOf(world, deleted.Player));
    }

    public override void MapRoutes(IEndpointRouteBuilder routes, World world)
    {
        routes.MapGet("/social/friends", (HttpRequest request) =>
            AsSocialUser(world, request, player => Results.Json(SocialNetwork.Invitable(world, player))));
        routes.MapPost("/social/invites", (HttpRequest request, string?[] names) =>
            AsSocialUser(world, request, player => Results.Text(SocialNetwork.Invite(world, player, names))));

        routes.MapPost("/invite", (HttpRequest request, string? label) =>
            AsSocialUser(world, request, player => Contacts.Invite(world, player, label ?? "") ? Results.Ok() : Results.BadRequest()));
        routes.MapGet("/consents/{id}", (HttpRequest request, string id) => AnswerConsent(world, request, id));
        routes.MapPost("/consents/{id}/forget", (HttpRequest request, string id) => AnswerConsent(world, request, id, Deletions.Schedule));
        routes.MapPost("/consents/{id}/cancel", (HttpRequest request, string id) => AnswerConsent(world, request, id, Deletions.Cancel));
        routes.MapGet("/account-deletion", () => DeletionHelp);
    }

    /// <summary>Answers with the deadline in Unix seconds; 0 if no deletion is scheduled.</summary>
    static IResult AnswerConsent(World world, HttpRequest request, string id, Action<World, Player>? change = null) => world.Do(() =>
    {
        if (Deletions.Authenticate(world, id, BearerToken(request)) is not { } player)
            return Results.Unauthorized();
        // Runs before the deadline is read, so the reply shows the outcome: a cancel answers 0, a
        // repeated forget answers the first deadline.
        change?.Invoke(world, player);
        return Results.Json(new { deadline = Deletions.DeadlineOf(world, player)?.ToUnixTimeSeconds() ?? 0 });
    });

    static IResult AsSocialUser(World world, HttpRequest request, Func<Player, IResult> answer) =>
        world.Do(() => Accounts.Find(world, AccountLoginRealm.Facebook, BearerToken(request)) is { } player ? answer(player) : Results.Unauthorized());

    /// <summary>
    /// "Bearer abc" gives "abc". A missing header, another scheme, different letter case or a
    /// second space gives an empty string.
    /// </summary>
    static string BearerToken(HttpRequest request) => request.Headers.Authorization.ToString().Split(' ') is ["Bearer", var token] ? token : "";
}
