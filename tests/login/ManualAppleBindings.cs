/*
 * Holds each sign-in request in Dialogs until a test calls the stored callback, while the state
 * query is answered at once and Revoke raises CredentialRevoked.
 */
using Gridora.Platform;
using static Gridora.Platform.IAppleSignInBindings;

namespace Gridora.Tests.Login;

/// <summary>Native Apple bindings whose sign-in dialogs the test answers.</summary>
sealed class ManualAppleBindings : IAppleSignInBindings
{
    public event Action? CredentialRevoked;

    public List<Action<SignInAnswer>> Dialogs { get; } = [];

    public bool IsSupported => true;

    public void Revoke() => CredentialRevoked?.Invoke();

    /// <summary>
    /// Answers before it returns, with true for whatever id is asked.
    /// </summary>
    public void GetSignInState(string userId, Action<SignInState> answered) => answered(new(userId, true));

    public void SignIn(string? userId, Action<SignInAnswer> answered) => Dialogs.Add(answered);
}
