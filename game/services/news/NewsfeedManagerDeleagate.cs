namespace Gridora.Services;

/// <summary>The listener of the news board. It is called on the main thread.</summary>
public interface NewsfeedManagerDeleagate
{
    NewsfeedSettings GetSettings();

    void OnBoardWillAppear();

    void OnBoardDidAppear();

    void OnBoardWillDisappear();

    void OnBoardDidDisappear();

    /// <param name="availability">1 if the news could be downloaded, otherwise 0.</param>
    void OnAvailabilityChanged(uint availability);

    void OnUnreadMessagesCountChanged(uint count);

    /// <summary>Whether the game supports a message's action. Only then does the board offer it.</summary>
    bool OnValidateActionCheck(string actionType, string parameters);

    /// <summary>Returns whether the action was performed, in which case the board closes.</summary>
    bool OnPerformAction(string actionType, string parameters);

    void OnVideoWillStartPlaying();

    void OnVideoFinishedPlaying();
}
