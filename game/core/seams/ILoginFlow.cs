using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>Who vouches for the player.</summary>
public enum IdSource
{
    None,
    Guest,
    Facebook,
    Apple,
    Google,
}

/// <summary>How a player gets from a choice, or from stored credentials, to a connection.</summary>
public interface ILoginFlow
{
    /// <summary>Whether the stored login data have been read.</summary>
    bool IsInitialized { get; }

    /// <summary>The source of the last login that worked.</summary>
    IdSource LastUsedIdSource { get; }

    bool LastChoiceWasToBeLoggedOut { get; }

    /// <summary>The source of the present connection.</summary>
    IdSource CurrentIdSource { get; }

    void Login(IdSource source);

    void LoginWithLastUsedCredentials();

    /// <summary>Ends the login under way, if there is one.</summary>
    void Abort();

    /// <summary>Logs out and stays logged out at the next start.</summary>
    void LogOut();

    void LogOutWithoutSaving();

    /// <summary>Signs out of the service that vouched for the player.</summary>
    void LogOutOf(IdSource source);

    /// <summary>Forgets the credentials that the server has refused.</summary>
    void OnIncorrectLogin();

    /// <summary>Says that an account was linked or restored, if that is still to be said.</summary>
    void CheckFinalFeedbackPopup();

    /// <summary>The request that opens a session with the present credentials.</summary>
    CreateSessionRequest BuildSessionRequest();
}

/// <summary>What the login, its popups and the start-up tell each other. The login's events manager is one.</summary>
public interface ILoginFlowEvents
{
    Action? ShowWaitForConnectionUI { get; set; }

    Action? DismissWaitForConnectionUI { get; set; }

    Action? ResolveFlow { get; set; }

    Action<string>? ShowConnectionErrorUI { get; set; }

    /// <summary>Seconds for which an error stays in view.</summary>
    float ConnectionErrorUIDuration { get; }
}
