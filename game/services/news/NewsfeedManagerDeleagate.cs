namespace Gridora.Services;

public sealed record NewsfeedSettings(string ApplicationId, bool IsSandbox, bool HasToShowBadge, int MinimumSessionDuration);

/// <summary>The listener of the news board. It is called on the main thread.</summary>
public interface NewsfeedManagerDeleagate
{
    NewsfeedSettings GetSettings();

    void OnBoardDidAppear();

    void OnBoardDidDisappear();

    void OnUnreadMessagesCountChanged(uint count);
}
