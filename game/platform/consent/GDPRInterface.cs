namespace Gridora.Platform;

/// <summary>The consent service, which schedules the deletion of an account.</summary>
public interface GDPRInterface
{
    /// <summary>Raised on the main thread with a <see cref="FetchForgetStatusResult"/> code and the deadline in Unix seconds.</summary>
    event Action<int, long>? ForgetStatusResponseListeners;

    bool SetupWithCustomToken(string userId, string token, string endpoint, string country);

    void ForgetUser();

    void CancelForgetUser();

    void FetchForgetStatus();
}
