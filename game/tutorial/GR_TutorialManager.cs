using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Tutorial;

/// <summary>
/// Teaches new players the game, in one of two variants that the configuration chooses: by a match that is written in advance,
/// or by the trainings of the academy. The server keeps how far the player is.
/// </summary>
public sealed class GR_TutorialManager : VXTutorialManager, ITutorial
{
    /// <summary>A developer's switch in the stored preferences.</summary>
    const string ShouldSkipTutorial = "shouldSkipTutorial";

    /// <summary>Phases of the short variant are counted from here on the server, those of the academy from 0.</summary>
    const int DefaultStepsOffset = 200;

    string? cachedUserId;

    /// <summary>Covers the screen but for what the step is about. Gets whether it covers the header, the footer, and leaves out the dark.</summary>
    public Action<bool, bool, bool>? OnShowPanel { get; set; }

    public Action? OnHidePanel { get; set; }

    /// <summary>The player's record has come, and it is decided whether the tutorial goes on.</summary>
    public Action<UserInfoData>? OnFtueInfoReceived { get; set; }

    public bool IsMinimalFtueEnabled => Settings.GetString("activeFtue", "v4").ToLowerInvariant() == "v4";

    public bool IsAcademyEnabled => Settings.GetString("activeFtue", "v4").ToLowerInvariant() == "v3";

    /// <summary>The number of the academy's spin that comes next.</summary>
    public int ActiveStepIdx { get; private set; }

    public bool IsPanelOpened { get; private set; }

    static FtueGenericsReader Settings => ConfigurationManager.Handler<FtueGenericsReader>();

    static int StepsOffset => Settings.GetInt("minimalFtueStepsOffset", DefaultStepsOffset);

    /// <summary>Whether the player is at one of these steps now.</summary>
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
        OnShowPanel?.Invoke(hideHeader, hideFooter, hideDarkLayer);
    }

    /// <summary>Popups of a step hide the panel while they are open.</summary>
    public void HidePanel()
    {
        IsPanelOpened = false;
        OnHidePanel?.Invoke();
    }

    public void RestorePanelWithCurrentStep()
    {
        if (CurrentStep is { HidePanel: false } step)
            ShowPanel(step.HideHeader, step.HideFooter, step.HideDarkLayer);
    }

    /// <summary>Tells the server again how far the player is.</summary>
    public void SyncWithServer() => Send(IsMinimalFtueEnabled ? StepsOffset + ActivePhaseIdx : ActiveStepIdx);

    /// <summary>Tells the server that the player is a step further. A new start begins behind the phase that was left.</summary>
    public void IncreaseActiveStep() => Send(IsMinimalFtueEnabled ? StepsOffset + ActivePhaseIdx + 2 : ++ActiveStepIdx);

    protected override void OnStarted() => PlayerData.OnUserInfoReceive += OnUserInfoReceive;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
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

    static void Send(int phase) => Network.GetMessage<UpdateFTUEMessage>()?.Send((uint)phase);

    void OnUserInfoReceive(UserInfoData info)
    {
        // Whoever is in the middle of it is not thrown back by a new record.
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
        if (IsMinimalFtueEnabled)
            Play(Math.Max(0, position - StepsOffset));
        else if (ConfigurationManager.Handler<TrainingFtueReader>().GetStep(position + 1) is { } step)
        {
            ActiveStepIdx = step.Id;
            Managers.Get<TrainingManager>()?.SetCurrentTrainingTutorialMatchItemIndex(step.Phase - 1);
            Play(step.Phase - 1);
        }
    }
}
