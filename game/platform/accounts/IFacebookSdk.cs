/*
 * Defines the social network calls as an interface, so that callers don't depend on one
 * implementation. Results arrive through callbacks as small records.
 */
namespace Gridora.Platform;

/// <summary>The calls that the game makes to the social network's SDK. Callbacks run on the main thread.</summary>
public interface IFacebookSdk
{
    /// <summary>
    /// A reply built with the defaults means success: no error and not cancelled.
    /// </summary>
    sealed record LoginReply(string Error = "", bool Cancelled = false);

    sealed record GraphReply(string RawResult, string Error = "");

    sealed record AppRequest(string Title, string Message, string Filter, string Data);

    sealed record AppRequestReply(string RequestId = "", List<string>? To = null, string Error = "", bool Cancelled = false);

    bool IsLoggedIn { get; }

    string AccessToken { get; }

    string UserId { get; }

    void Init(Action completed);

    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action<LoginReply> answered);

    void LogOut();

    void Get(string path, Action<GraphReply> answered);

    /// <summary>
    /// The answer itself may be null, and so may its To list.
    /// </summary>
    void ShowAppRequestDialog(AppRequest request, Action<AppRequestReply?> answered);

    void ActivateApp();

    void LogPurchase(float amount, string currency);
}
