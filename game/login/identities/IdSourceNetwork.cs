namespace Gridora.Login;

/// <summary>An identity provider.</summary>
public interface IdSourceNetwork
{
    /// <summary>Whether the provider is ready for use.</summary>
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>The public id of the identity that is signed in; empty if there is none.</summary>
    string UserId { get; }

    /// <summary>The token that authenticates the player to the game server; empty if there is none.</summary>
    string AuthenticationToken { get; }

    /// <summary>
    /// Starts the sign-in. The callback runs on the main thread whatever the outcome; check <see cref="IsLoggedIn"/> in it.
    /// </summary>
    void LogIn(Action done);

    void LogOut();

    /// <summary>Stores a refresh token that the game server has renewed.</summary>
    void UpdateRefreshToken(string token);
}

/// <summary>The null object for an unavailable provider: signing in always fails.</summary>
public sealed class NullIdSourceNetwork : IdSourceNetwork
{
    public bool IsInitialized => true;

    public bool IsLoggedIn => false;

    public string UserId => "";

    public string AuthenticationToken => "";

    public void LogIn(Action done) => done();

    public void LogOut() { }

    public void UpdateRefreshToken(string token) { }
}
