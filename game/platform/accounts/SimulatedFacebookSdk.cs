/*
 * Answers social network calls from stored test identities and the game server. Logging in goes
 * through the sign-in dialog, which sets the current identity; the token, the user id and the Get
 * replies all derive from it. An app request runs in stages: fetch friends from the server, let
 * the player choose in the invite popup, post the chosen names, then store an invite for each
 * chosen test identity. That identity finds the invite through Get once it is signed in.
 */
using System.Text.Json;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using static Gridora.Platform.IFacebookSdk;

namespace Gridora.Platform;

/// <summary>
/// A simulated social network. Its users are the test identities of this machine; their other friends live on the game server,
/// which also records the invitations. App events are only written to the log.
/// </summary>
public sealed class SimulatedFacebookSdk : IFacebookSdk
{
    const string SimulatedFailure = "Simulated failure";
    const string Permissions = "permissions";
    const string Invites = "invites";
    const float RequestTimeoutSeconds = 10;

    readonly SimulatedIdentities identities = new(IdSource.Facebook);

    public bool IsLoggedIn => identities.Current is not null;

    public string AccessToken => identities.Current is { } name ? identities.SecretOf(name) : "";

    /// <summary>
    /// Deriving the id goes through SecretOf, so the first read of this or of AccessToken stores a
    /// secret. From then on the identity counts as used, and ShowAppRequestDialog stops adding it
    /// to the friends.
    /// </summary>
    public string UserId => identities.Current is { } name ? identities.PublicIdOf(name, "user") : "";

    public void Init(Action completed) => Later(completed);

    /// <summary>A user who is signed in grants further permissions without a dialog.</summary>
    public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<LoginReply> answered)
    {
        if (IsLoggedIn)
            Later(() => Finish(DialogOutcome.Accepted));
        else
            identities.SignIn(Finish);

        void Finish(DialogOutcome outcome)
        {
            if (outcome == DialogOutcome.Accepted && identities.Current is { } name)
                identities.AddToList(name, Permissions, permissions);
            answered(new(outcome == DialogOutcome.Failed ? SimulatedFailure : "", outcome == DialogOutcome.Cancelled));
        }
    }

    /// <summary>
    /// Clears only the current name. The secret, permissions and invites stay stored, so the same
    /// identity gets the same UserId when it signs in again.
    /// </summary>
    public void LogOut() => identities.Current = null;

    public void Get(string path, Action<GraphReply> answered)
    {
        // The body is looked up before the delay, so it belongs to the identity signed in at the
        // time of the call, even if a logout comes before the answer.
        var body = identities.Current is { } name ? Query(name, path.TrimStart('/')) : null;
        Later(() => answered(body is null ? new("", "Not logged in, or unknown path") : new(JsonSerializer.Serialize(body))));
    }

    public void ShowAppRequestDialog(AppRequest request, Action<AppRequestReply?> answered) =>
        Send(HttpCall.Get(Address("friends")), answered, reply =>
        {
            // At most four server names leave one of the popup's five rows for a test identity
            // that is neither used nor invited; with one server name, all three identities can
            // fit. A reply that is not a list counts as no friends.
            var friends = (Json.Deserialize(reply) as List<object?> ?? []).OfType<string>().Take(UISimulatedInvitePopup.MaxFriends - 1)
                .Concat(SimulatedIdentities.Names.Where(name => !identities.IsUsed(name) && identities.ReadList(name, Invites).Count == 0));
            UIWrapper.OpenPopup<UISimulatedInvitePopup>(popup => popup.Setup(request.Title, request.Message, friends, outcome =>
            {
                if (outcome == DialogOutcome.Accepted)
                    Invite(popup.Chosen, answered);
                else
                    answered(new(Error: outcome == DialogOutcome.Failed ? SimulatedFailure : "", Cancelled: outcome == DialogOutcome.Cancelled));
            }));
        });

    public void ActivateApp() => Log.Info("Social network: app activated");

    public void LogPurchase(float amount, string currency) => Log.Info($"Social network: purchase of {amount} {currency}");

    static void Later(Action action) => MainThreadDispatcher.Invoke(action, runImmediately: false);

    static string Address(string path) => $"{Network.Http?.CompleteEndPoint}/social/{path}";

    /// <summary>
    /// The property names become the JSON keys of the reply. Paths must match exactly, down to the
    /// order of the fields, except that anything may follow me/apprequests.
    /// </summary>
    object? Query(string name, string path) => path switch
    {
        "me?fields=id,name,email" => new { id = UserId, name, email = name.Replace(' ', '.').ToLowerInvariant() + "@gridora.example" },
        "me?fields=token_for_business" => new { token_for_business = identities.PublicIdOf(name, "business") },
        "me/permissions" => new { data = identities.ReadList(name, Permissions).Select(permission => new { permission, status = "granted" }) },
        _ when path.StartsWith("me/apprequests", StringComparison.Ordinal) =>
            new { data = identities.ReadList(name, Invites).Select(id => new { id, data = "invite" }) },
        _ => null,
    };

    void Invite(List<string> friends, Action<AppRequestReply?> answered) =>
        Send(HttpCall.Post(Address("invites"), JsonSerializer.SerializeToUtf8Bytes(friends), "application/json"), answered, requestId =>
        {
            // Only test identities get a local record, while the reply lists all the chosen
            // friends. The name keeps the ids of one request apart: request 42 gives "42_" plus
            // the name.
            foreach (var name in friends.Intersect(SimulatedIdentities.Names))
                identities.AddToList(name, Invites, [$"{requestId}_{name}"]);
            answered(new(requestId, friends));
        });

    void Send(HttpCall call, Action<AppRequestReply?> failed, Action<string> succeeded)
    {
        call.Headers["Authorization"] = "Bearer " + AccessToken;
        call.TimeOut = RequestTimeoutSeconds;
        call.Ended = _ =>
        {
            if (call.Succeeded)
                succeeded(call.Text);
            else
                failed(new(Error: $"The request failed with status {call.Status}"));
        };
        call.Send();
    }
}
