namespace Gridora.Login;

/// <summary>A service that can vouch for the player.</summary>
public interface IdSourceNetwork
{
    /// <summary>Whether it can be asked yet.</summary>
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>What proves it to the game server; empty when there is nothing.</summary>
    string AuthenticationToken { get; }

    /// <summary>Lets the player sign in. The callback comes on the main thread with any answer: look at <see cref="IsLoggedIn"/> then.</summary>
    void LogIn(Action done);

    void LogOut();

    /// <summary>Takes a token that the game server has renewed.</summary>
    void UpdateRefreshToken(string token);
}

/// <summary>Stands for a service that this game does not have: nobody can sign in with it.</summary>
public sealed class NullIdSourceNetwork : IdSourceNetwork
{
    public bool IsInitialized => true;

    public bool IsLoggedIn => false;

    public string AuthenticationToken => "";

    public void LogIn(Action done) => done();

    public void LogOut() { }

    public void UpdateRefreshToken(string token) { }
}
