using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Leaves the screens of a match that no longer exists, which would wait for its plays forever, and tells the player why.</summary>
public sealed class MissingMatchNotice : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchSubscriptionManager), typeof(MatchSpectatorManager)];

    public void Enable()
    {
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchFailure += OnMatchMissing;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchFailure += OnMatchMissing;
    }

    public void Disable()
    {
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchFailure -= OnMatchMissing;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchFailure -= OnMatchMissing;
    }

    void OnMatchMissing() => StartRoutine(GoHome());

    static IEnumerator GoHome()
    {
        // A reconnection that finds the match missing completes first.
        yield return null;
        // A reconnection requests the last viewed match again, also during a training.
        var isInTraining = Managers.Get<TrainingManager>() is { IsInTraining: true };
        var showsMatch = GameState.Is<ActionsState>() || GameState.Is<SlotsState>() || GameState.Is<MinigameState>();
        // The guided start shows a real match only on the list of plays, and only in the step in which the player moves freely.
        var isGuided = GR_TutorialManager.Running is { } tutorial
            && !(GameState.Is<ActionsState>() && tutorial.IsStep(TutorialStepName.AcademySlotting));
        if (!showsMatch || isInTraining || isGuided)
            yield break;
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup("match_unavailable"));
    }
}
