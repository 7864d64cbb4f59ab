/*
 * Drives `GR_Facebook` and `GraphParsers` against a hand-operated SDK, so that each test decides
 * when an answer arrives. `ManualSdk` stores the callbacks it is given and replies only when a
 * test invokes them, which lets a test stop between initialization, login reply and user data. The
 * constructor attaches the SDK and runs two steps; a test then invokes `Initialized` before
 * anything that needs a ready SDK. Steps after an answer give the component time to report its
 * result.
 */
using Gridora.Core;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Tests.Core;
using static Gridora.Platform.IFacebookSdk;

namespace Gridora.Tests.Login;

public sealed class FacebookTest : CoreTest
{
    readonly ManualSdk sdk = new();
    readonly List<bool> results = [];
    readonly GR_Facebook facebook;

    public FacebookTest()
    {
        facebook = Make<GR_Facebook>(made => made.Sdk = sdk);
        Host.Steps(2);
    }

    [Fact]
    public void A_login_fails_before_initialization_and_otherwise_waits_for_the_user_data()
    {
        facebook.LogIn(results.Add);
        sdk.Initialized!();
        // A second login before the reply takes the place of this one, so this callback must stay
        // silent and only the last gets the result.
        facebook.LogIn(_ => Assert.Fail("This callback was replaced"));
        facebook.LogIn(results.Add);
        sdk.AcceptLogin();
        Host.Steps(3);
        // The only result so far is the failure from before initialization: the accepted login is
        // still waiting for its queries.
        Assert.Equal([false], results);

        // Permission "b" is granted and then expired, so the later entry must count, and "c" has
        // no status at all. Only "a" ends up as granted.
        sdk.AnswerQueries("""{"data": [{"permission": "a", "status": "granted"}, {"permission": "b", "status": "granted"}, {"permission": "b", "status": "expired"}, {"permission": "c"}]}""");
        Host.Steps(2);
        Assert.Equal([false, true], results);
        Assert.Equal((true, false, false), (facebook.CheckPermission("a"), facebook.CheckPermission("b"), facebook.CheckPermission("c")));
    }

    [Fact]
    public void A_logout_during_a_login_ends_it_without_a_result()
    {
        sdk.Initialized!();
        facebook.LogIn(results.Add);
        sdk.AcceptLogin();
        facebook.LogOut();
        sdk.AnswerQueries("{}");
        Host.Steps(2);
        Assert.Empty(results);
    }

    [Fact]
    public void The_app_is_activated_at_the_timeout_if_the_user_data_is_late_and_at_each_return()
    {
        sdk.IsLoggedIn = true;
        sdk.Initialized!();
        Host.Steps(40, 0.1f);
        // After 40 steps of 0.1, that is 4 seconds, the user data is still awaited. The next 20
        // pass the timeout, and the late answer must not add a second activation.
        Assert.Equal(0, sdk.Activations);
        Host.Steps(20, 0.1f);
        sdk.AnswerQueries("{}");
        Host.Steps(2);
        Assert.Equal(1, sdk.Activations);
        for (var i = 0; i < 2; i++)
        {
            Host.Platform.Send(new Gridora.Engine.InputEvent.Minimized());
            Host.Steps(1);
            Host.Platform.Send(new Gridora.Engine.InputEvent.Restored());
            Host.Steps(1);
        }

        Assert.Equal(3, sdk.Activations);
    }

    [Theory]
    [InlineData("facebook_friends_permission_popup_ok", "user_friends")]
    [InlineData("facebook_friends_permission_popup_cancel", null)]
    public void A_permission_is_requested_only_after_the_player_agrees(string button, string? requested)
    {
        sdk.Initialized!();
        var calls = 0;
        facebook.RequestPermission(() => calls++, "user_friends");
        NativeDispatcher.Dispatch($"{NativeAlertViewUtils.ButtonClicked}|{button}");
        // After the cancel button no login was requested, so `Login` is null and nothing is
        // invoked. After the other button, even a cancelled login must run the callback once.
        sdk.Login?.Invoke(new(Cancelled: true));
        Assert.Equal((requested, requested is null ? 0 : 1), (sdk.Requested, calls));
    }

    [Fact]
    public void App_requests_are_sorted_by_their_tag_and_incomplete_ones_are_skipped()
    {
        const string reply = """
            {"data": [{"id": "1", "data": "invite"}, {"id": "", "data": "invite"}, {"id": "2", "data": "other"}, 7, {"id": "3", "data": "gift"},
                      {"id": "4", "data": "gift_request", "from": {"id": "a", "name": "Ada"}, "to": 5}]}
            """;
        // Entry "1" is the only complete invite. The entry with the empty id, the unknown tag
        // "other" and the bare 7 are dropped, as is gift "3", which has no sender. Request "4"
        // stays, and its unusable "to" becomes a pair of empty strings.
        var requests = GraphParsers.AppRequests(new(reply));
        Assert.Equal(["1"], requests.Invites);
        Assert.Empty(requests.Gifts);
        Assert.Equal([new("4", true, ("a", "Ada"), ("", ""))], requests.GiftRequests);
        Assert.Empty(GraphParsers.AppRequests(new(reply, "error")).Invites);
        Assert.Same(UserDetails.NullObject, GraphParsers.Me(new("[")));
    }

    sealed class ManualSdk : IFacebookSdk
    {
        readonly List<Action<GraphReply>> queries = [];

        public Action? Initialized { get; private set; }
        public Action<LoginReply>? Login { get; private set; }
        public string? Requested { get; private set; }
        public int Activations { get; private set; }
        public bool IsLoggedIn { get; set; }
        public string AccessToken => "token";
        public string UserId => "user";

        public void AcceptLogin()
        {
            // Set before the reply, so that a callback which reads `IsLoggedIn` already sees the
            // new state.
            IsLoggedIn = true;
            Login!(new());
        }

        /// <summary>
        /// Answers every query made so far with the same text and keeps them in the list, so a
        /// second call answers them again. An answer must not start a query directly, because
        /// `ForEach` throws when its list changes.
        /// </summary>
        public void AnswerQueries(string json) => queries.ForEach(answer => answer(new(json)));

        public void Init(Action completed) => Initialized = completed;

        public void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<LoginReply> answered) =>
            (Requested, Login) = (string.Join(',', permissions), answered);

        public void LogOut() => IsLoggedIn = false;

        public void Get(string path, Action<GraphReply> answered) => queries.Add(answered);

        public void ShowAppRequestDialog(AppRequest request, Action<AppRequestReply?> answered) => answered(null);

        public void ActivateApp() => Activations++;

        public void LogPurchase(float amount, string currency) { }
    }
}
