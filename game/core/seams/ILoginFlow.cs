using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>The identity provider that authenticates the player.</summary>
public enum IdSource
{
    None,
    Guest,
    Facebook,
    Apple,
    Google,
}

/// <summary>Logs the player in, with a chosen provider or with stored credentials, and opens the connection.</summary>
public interface ILoginFlow
{
    /// <summary>Whether the stored login data have been read.</summary>
    bool IsInitialized { get; }

    /// <summary>The provider of the last successful login.</summary>
    IdSource LastUsedIdSource { get; }

    bool LastChoiceWasToBeLoggedOut { get; }

    /// <summary>The provider of the current connection.</summary>
    IdSource CurrentIdSource { get; }

    /// <summary>Whether a provider's identity is signed in and belongs to the current account.</summary>
    bool IsSignedIn(IdSource source);

    void Login(IdSource source);

    void LoginWithLastUsedCredentials();

    /// <summary>Cancels the login in progress, if any.</summary>
    void Abort();

    /// <summary>Logs out and stays logged out at the next start.</summary>
    void LogOut();

    void LogOutWithoutSaving();

    /// <summary>Signs out of an identity provider.</summary>
    void LogOutOf(IdSource source);

    /// <summary>Discards the credentials that the server has rejected.</summary>
    void OnIncorrectLogin();

    /// <summary>Shows the pending "account linked" or "account restored" popup, if any.</summary>
    void CheckFinalFeedbackPopup();

    /// <summary>Builds the request that opens a session with the current credentials.</summary>
    CreateSessionRequest BuildSessionRequest();
}

/// <summary>The events shared by the login, its popups and the start-up. Implemented by the login's events manager.</summary>
public interface ILoginFlowEvents
{
    Action? ShowWaitForConnectionUI { get; set; }

    Action? DismissWaitForConnectionUI { get; set; }

    Action? ResolveFlow { get; set; }

    Action<string>? ShowConnectionErrorUI { get; set; }

    /// <summary>Seconds for which an error stays visible.</summary>
    float ConnectionErrorUIDuration { get; }
}
