using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>
/// Times a stay in one place of the game, without its pauses. A visit is saved when the game goes to the background; if the game
/// never returns, the next run reports it.
/// </summary>
/// <param name="name">Part of the stored keys.</param>
public abstract class VisitData(string name)
{
    float visitTimeSeconds;
    float pauseTimeSeconds;
    float enterTimestamp;
    float pauseTimestamp;
    bool keepVisitPaused;
    bool playerPrefsLoaded;
    bool userLoggedIn;

    public string EndReason = "";

    public bool IsVisitStarted { get; private set; }

    public bool IsVisitPaused { get; private set; }

    public long VisitTimeSeconds
    {
        get
        {
            if (IsVisitStarted && !IsVisitPaused)
                UpdateVisitTime();
            return (long)MathF.Round(visitTimeSeconds);
        }
    }

    /// <summary>The machine can sleep without pausing the game. That time is not part of a visit.</summary>
    static float Clock => Time.RealNow;

    /// <summary>Builds and queues the visit's event.</summary>
    public abstract void Send();

    public virtual void Reset() => (visitTimeSeconds, pauseTimeSeconds, IsVisitStarted, IsVisitPaused) = (0, 0, false, false);

    public void StartVisit()
    {
        Reset();
        (enterTimestamp, IsVisitStarted) = (Clock, true);
    }

    public void PauseVisit()
    {
        if (!IsVisitStarted || IsVisitPaused)
            return;
        (pauseTimestamp, IsVisitPaused) = (Clock, true);
        UpdateVisitTime();
    }

    public void ResumeVisit()
    {
        if (IsVisitPaused)
            pauseTimeSeconds += Clock - pauseTimestamp;
        IsVisitPaused = false;
    }

    public void EndVisit()
    {
        if (!IsVisitStarted)
            return;
        ResumeVisit();
        IsVisitStarted = false;
        UpdateVisitTime();
    }

    public void OnBackground()
    {
        if (!IsVisitStarted)
            return;
        keepVisitPaused = IsVisitPaused;
        PauseVisit();
        SaveState();
    }

    public void OnForeground()
    {
        if (!IsVisitPaused)
            return;
        if (!keepVisitPaused)
            ResumeVisit();
        keepVisitPaused = false;
        ResetSavedState();
    }

    public void OnSharedDataLoaded()
    {
        playerPrefsLoaded = true;
        RecoverLostEvent();
    }

    public void OnUserLoggedIn()
    {
        userLoggedIn = true;
        RecoverLostEvent();
    }

    /// <summary>Lists the fields that a lost visit is reported with.</summary>
    protected abstract void CopyFields(StoredFields fields);

    protected virtual void SaveState()
    {
        var fields = new StoredFields(name, isSaving: true);
        var duration = (int)VisitTimeSeconds;
        fields.Copy("Duration", ref duration);
        CopyFields(fields);
        SaveSendEvent(true);
    }

    void ResetSavedState() => SaveSendEvent(false);

    /// <summary>The flag tells the next run whether there is a visit to report.</summary>
    void SaveSendEvent(bool isSaved)
    {
        new StoredFields(name, isSaving: true).Copy("SendEvent", ref isSaved);
        PlayerPrefWrapper.SaveSharedData();
    }

    void RecoverLostEvent()
    {
        if (!playerPrefsLoaded || !userLoggedIn || IsVisitStarted)
            return;
        playerPrefsLoaded = userLoggedIn = false;
        var fields = new StoredFields(name, isSaving: false);
        var (isSaved, duration) = (false, 0);
        fields.Copy("SendEvent", ref isSaved);
        if (!isSaved)
            return;
        fields.Copy("Duration", ref duration);
        CopyFields(fields);
        (visitTimeSeconds, EndReason) = (duration, "quit_requested");
        Send();
        Reset();
        ResetSavedState();
    }

    void UpdateVisitTime() => visitTimeSeconds = Clock - enterTimestamp - pauseTimeSeconds;
}
