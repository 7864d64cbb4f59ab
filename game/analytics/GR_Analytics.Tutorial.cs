/*
 * Reports the tutorial's progress as funnel steps through ftueData, which also remembers which
 * steps were already sent. Step starts and wallet updates come from events hooked up in Enable,
 * rolls from OnSlotResponseReceived. Running out of energy in the last academy training is carried
 * by two flags from the wallet update to the roll that reports the resumption.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;

namespace Gridora.Analytics;

// The tutorial's funnel.
public sealed partial class GR_Analytics
{
    readonly FTUEData ftueData = new();

    static GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();

    static bool IsInTutorial => Tutorial is { IsInProgress: true };

    /// <summary>Whether the next academy spin belongs to the second half of its training.</summary>
    static bool IsInSecondHalf =>
        ConfigurationManager.Handler<TrainingFtueReader>() is var script && script.GetStep(Tutorial!.ActiveStepIdx) is { } spin
        && spin.Step > script.GetSteps(spin.Phase).Count() / 2;

    public void OnTutorialStepStart(string stepName) => ftueData.Send(stepName);

    public void OnTutorialTeamJoin()
    {
        if (IsInTutorial)
            ftueData.Send("Team Join");
    }

    public void OnTutorialRoll()
    {
        if (!IsInTutorial)
            return;
        // The first roll after energy ran out only turns OutOfEnergy into IsAfterOutOfEnergyStep;
        // the roll after that sends LastAcademyResumed, if it wasn't sent before. Without an
        // energy stop, the second half of the training triggers it instead.
        if (ftueData.OutOfEnergy)
            (ftueData.OutOfEnergy, ftueData.IsAfterOutOfEnergyStep) = (false, true);
        else if (ftueData.IsAlreadySent(FTUEData.LastAcademyStarted) && !ftueData.IsAlreadySent(FTUEData.LastAcademyResumed)
            && (ftueData.IsAfterOutOfEnergyStep || IsInSecondHalf))
        {
            ftueData.IsAfterOutOfEnergyStep = false;
            ftueData.Send(FTUEData.LastAcademyResumed);
        }

        ftueData.SavePersistence();
    }

    void OnUserWalletUpdate(UserWalletData wallet)
    {
        if (wallet.Energy != 0 || !IsInTutorial || ftueData.IsAfterOutOfEnergyStep || !ftueData.IsAlreadySent(FTUEData.LastAcademyStarted))
            return;
        ftueData.OutOfEnergy = true;
        ftueData.SavePersistence();
    }

    void OnNewStepStart(int stepIndex)
    {
        if (Tutorial is not { CurrentStep.Name: var step, IsMinimalFtueEnabled: var isMinimal })
            return;
        if (!isMinimal && step == TutorialStepName.MainPageLockedMatch)
            ftueData.Send("Login");
        // In the full tutorial AcademyReward is left out unless LastAcademyResumed was sent; other
        // steps go out at once.
        if (isMinimal || step != TutorialStepName.AcademyReward || ftueData.IsAlreadySent(FTUEData.LastAcademyResumed))
            ftueData.Send(FTUEData.DecodeStepName(step, isMinimal));
    }
}
