/*
 * Sends the forget, cancel and status requests for one account over HTTP, through a queue whose
 * head is the one call in flight. SetupWithCustomToken has to supply all four values first:
 * without them a status request is answered with an error code, and the other two requests do
 * nothing. As each call ends, OnEnded sends the next, and only the call still held in the fetch
 * field is reported to the listeners.
 */
using System.Net;
using Gridora.Core;
using Gridora.Engine;
using static Gridora.Platform.FetchForgetStatusResult;

namespace Gridora.Platform;

/// <summary>The client of the game server's consent routes. Calls are sent one at a time, so a status reflects all earlier calls.</summary>
public sealed class HttpConsentService : GDPRInterface
{
    const float TimeoutSeconds = 10;

    readonly Queue<HttpCall> calls = [];
    (string UserId, string Token, string Endpoint, string Country) setup = ("", "", "", "");
    /// <summary>
    /// The status call whose answer is still wanted. Null lets a new fetch start and makes OnEnded
    /// ignore an older one.
    /// </summary>
    HttpCall? fetch;

    public event Action<int, long>? ForgetStatusResponseListeners;

    /// <summary>
    /// The arms are tested in order, so if both the user id and the token are empty, the result is
    /// NoUserId.
    /// </summary>
    FetchForgetStatusResult? SetupError => setup switch
    {
        { UserId: "" } => NoUserId,
        { Endpoint: "" } => NoEndpointUrl,
        { Token: "" } => NoToken,
        { Country: "" } => MissingCountry,
        _ => null,
    };

    string Address => $"{setup.Endpoint}/{Uri.EscapeDataString(setup.UserId)}";

    /// <summary>Discards a status that is still being fetched, because it may be another user's.</summary>
    public bool SetupWithCustomToken(string userId, string token, string endpoint, string country)
    {
        (setup, fetch) = ((userId, token, endpoint, country), null);
        return SetupError is null;
    }

    public void ForgetUser() => Post("forget");

    public void CancelForgetUser() => Post("cancel");

    public void FetchForgetStatus()
    {
        // A running fetch is reported before any setup error. The error goes out deferred, with
        // deadline 0, so listeners get their answer through the event in either case.
        if ((fetch is null ? SetupError : AlreadyFetching) is { } error)
            MainThreadDispatcher.Invoke(() => ForgetStatusResponseListeners?.Invoke((int)error, 0), runImmediately: false);
        else
            Enqueue(fetch = HttpCall.Get(Address));
    }

    /// <summary>
    /// The order matters: a transport problem comes before the status code, and 401 before the
    /// other failures. A deadline of 500 gives ForgetScheduled, and 0 gives ForgetNotScheduled.
    /// </summary>
    static (FetchForgetStatusResult Result, long Deadline) ReadStatus(HttpCall call) => call switch
    {
        { Problem: not HttpProblem.None } => (ConnectionError, 0),
        { Status: (int)HttpStatusCode.Unauthorized } => (InvalidToken, 0),
        { Succeeded: false } => (ServerError, 0),
        _ when Conversion.TryConvert(Json.DeserializeMap(call.Text)?.GetValueOrDefault("deadline"), out long deadline) =>
            (deadline > 0 ? ForgetScheduled : ForgetNotScheduled, deadline),
        _ => (UnknownError, 0),
    };

    void Post(string action)
    {
        if (SetupError is null)
            Enqueue(HttpCall.Post($"{Address}/{action}", []));
    }

    void Enqueue(HttpCall call)
    {
        // The token is read when the call is queued, so a later setup does not change calls that
        // are already waiting.
        call.Headers["Authorization"] = "Bearer " + setup.Token;
        (call.TimeOut, call.Ended) = (TimeoutSeconds, OnEnded);
        calls.Enqueue(call);
        // An ended call leaves the queue only in OnEnded, so a count of one means that nothing
        // else is in flight.
        if (calls.Count == 1)
            call.Send();
    }

    void OnEnded(HttpCall call)
    {
        calls.Dequeue();
        if (calls.TryPeek(out var next))
            next.Send();
        if (call != fetch)
            return;
        // Cleared before the listeners run, so that one of them can fetch again without getting
        // AlreadyFetching.
        fetch = null;
        var (result, deadline) = ReadStatus(call);
        ForgetStatusResponseListeners?.Invoke((int)result, deadline);
    }
}
