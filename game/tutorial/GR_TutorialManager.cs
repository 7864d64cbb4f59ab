using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>
/// Runs the tutorial in one of two variants, selected by the configuration: a scripted match, or the academy trainings. The
/// server stores the player's progress.
/// </summary>
public sealed class GR_TutorialManager : VXTutorialManager, ITutorial
{
    /// <summary>A developer option in the stored preferences.</summary>
    const string ShouldSkipTutorial = "shouldSkipTutorial";

    const string ShowWelcomePopup = "ShowWelcomePopup";

    /// <summary>On the server, the short variant's phases are numbered from this offset, and the academy's from 0.</summary>
    const int DefaultStepsOffset = 200;

    string? cachedUserId;
    int lastReport;

    /// <summary>
    /// Raised to cover the screen except for the step's target. The arguments: cover the header, cover the footer, omit the
    /// dimming.
    /// </summary>
    public event Action<bool, bool, bool>? OnShowPanel;

    /// <summary>Raised to show a hint that was saved for after the tutorial.</summary>
    public event Action<TutorialStepName>? OnPerformAfterTutorialStep;

    public event Action? OnConsumeAfterTutorialStep;

    /// <summary>Raised after the player's profile has arrived and it has been decided whether the tutorial continues.</summary>
    public event Action<UserInfoData>? OnFtueInfoReceived;

    public bool IsMinimalFtueEnabled => Settings.GetString("activeFtue", "v4").ToLowerInvariant() == "v4";

    public bool IsAcademyEnabled => Settings.GetString("activeFtue", "v4").ToLowerInvariant() == "v3";

    /// <summary>In the academy, the footer leads to other pages only during the spinning step.</summary>
    public bool IsAcademyHoldingPlayer => IsInProgress && IsAcademyEnabled && !IsStep(TutorialStepName.AcademySlotting);

    /// <summary>The number of the next academy spin.</summary>
    public int ActiveStepIdx { get; private set; }

    public bool IsPanelOpened { get; private set; }

    /// <summary>The academy keeps the rows of real matches locked until this is set.</summary>
    public bool AreMatchesUnlocked { get; set; }

    /// <summary>The tutorial while it runs; otherwise null.</summary>
    public static GR_TutorialManager? Running => Managers.Get<GR_TutorialManager>() is { IsInProgress: true } tutorial ? tutorial : null;

    static FtueGenericsReader Settings => ConfigurationManager.Handler<FtueGenericsReader>();

    static int StepsOffset => Settings.GetInt("minimalFtueStepsOffset", DefaultStepsOffset);

    /// <summary>Whether the current step is one of these.</summary>
    public bool IsStep(params ReadOnlySpan<TutorialStepName> names) => IsInProgress && CurrentStep is { } step && names.Contains(step.Name);

    public override void Stop()
    {
        base.Stop();
        HidePanel();
    }

    public override void GoToNextStep()
    {
        base.GoToNextStep();
        if (!IsInProgress || CurrentStep is null)
            return;
        if (CurrentStep.HidePanel)
            HidePanel();
        else
            RestorePanelWithCurrentStep();
    }

    public void ShowPanel(bool hideHeader, bool hideFooter, bool hideDarkLayer)
    {
        IsPanelOpened = true;
        UIWrapper.OpenSharedObject<UITutorialPanel>();
        OnShowPanel?.Invoke(hideHeader, hideFooter, hideDarkLayer);
    }

    /// <summary>Popups of a step hide the panel while they are open.</summary>
    public void HidePanel()
    {
        IsPanelOpened = false;
        UIWrapper.CloseSharedObject<UITutorialPanel>();
    }

    public void RestorePanelWithCurrentStep()
    {
        // A player who was kicked must be free to choose another team, whatever the step is.
        if (IsInProgress && CurrentStep is { HidePanel: false } step && PlayerData.UserInfo.TeamId.Length > 0)
            ShowPanel(step.HideHeader, step.HideFooter, step.HideDarkLayer);
    }

    /// <summary>Shows a step's hint once, if the shared preference with the step's name is 1.</summary>
    public bool TryToPerformAfterTutorialStep(TutorialStepName step, bool showPanel)
    {
        var isDue = PlayerPrefWrapper.GetSharedInt(step.ToString(), 0) == 1;
        if (isDue && showPanel)
            ShowPanel(hideHeader: true, hideFooter: true, hideDarkLayer: false);
        if (isDue)
            OnPerformAfterTutorialStep?.Invoke(step);
        PlayerPrefWrapper.SaveSharedInt(step.ToString(), 0);
        PlayerPrefWrapper.SaveSharedData();
        return isDue;
    }

    public void ConsumeAfterTutorialStep()
    {
        HidePanel();
        OnConsumeAfterTutorialStep?.Invoke();
    }

    /// <summary>Resends the tutorial progress to the server.</summary>
    public void SyncWithServer() => Send(IsMinimalFtueEnabled ? StepsOffset + ActivePhaseIdx : ActiveStepIdx);

    /// <summary>
    /// Reports one step of progress to the server. After a restart the tutorial resumes after the phase just completed.
    /// </summary>
    public void IncreaseActiveStep() => Send(IsMinimalFtueEnabled ? StepsOffset + ActivePhaseIdx + 2 : ++ActiveStepIdx);

    protected override void OnStarted()
    {
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
        UIWrapper.OnPageShown += OnPageShown;
        OnNewStepStart += _ => LogStep();
        OnTutorialComplete += LogStep;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
        UIWrapper.OnPageShown -= OnPageShown;
    }

    protected override IEnumerable<VXTutorialPhase> FindPhases()
    {
        var isMinimal = IsMinimalFtueEnabled;
        return Node.AllBelow<VXTutorialPhase>().Where(phase => isMinimal ? phase.IsNormalMatchTutorial : phase.IsTrainingTutorial);
    }

    protected override void ExitOnCurrentPhase()
    {
        base.ExitOnCurrentPhase();
        if (IsInProgress)
            IncreaseActiveStep();
    }

    void LogStep() => Log.Info($"Tutorial step: {(IsInProgress ? CurrentStep?.Name.ToString() : "done")}");

    void Send(int phase)
    {
        lastReport = phase;
        Network.GetMessage<UpdateFTUEMessage>()?.Send((uint)phase);
    }

    /// <summary>The session has ended, and the panel would block the login page. The next login resumes from the server's state.</summary>
    void OnPageShown(UIPage page)
    {
        if (page is not UILoginPage || !IsInProgress)
            return;
        Stop();
        PlayerData.ResetUserData();
    }

    void OnUserInfoReceive(UserInfoData info)
    {
        // A new profile must not reset a tutorial that is already running for this player.
        if (!IsInProgress || cachedUserId != info.UserId)
            Decide(info);
        cachedUserId = info.UserId;
        OnFtueInfoReceived?.Invoke(info);
    }

    void Decide(UserInfoData info)
    {
        if (IsInProgress)
            Stop();
        if (!info.IsFtue || Preferences.GetInt(ShouldSkipTutorial) == 1)
            return;
        var position = (int)info.FtuePhase;
        AreMatchesUnlocked = false;
        if (IsComplete && cachedUserId == info.UserId)
            // The last report was lost with the connection.
            Send(lastReport);
        else if (IsMinimalFtueEnabled)
            Play(Math.Max(0, position - StepsOffset));
        else if (ConfigurationManager.Handler<TrainingFtueReader>().GetStep(position + 1) is { } step)
        {
            ActiveStepIdx = step.Id;
            Managers.Get<TrainingManager>()?.SetCurrentTrainingTutorialMatchItemIndex(step.Phase - 1);
            PlayerPrefWrapper.SaveSharedInt(ShowWelcomePopup, 1);
            PlayerPrefWrapper.SaveSharedData();
            Play(step.Phase - 1);
        }
    }
}
