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
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchFailure += GoHome;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchFailure += GoHome;
    }

    public void Disable()
    {
        Managers.Get<MatchSubscriptionManager>()!.OnSubscribedMatchFailure -= GoHome;
        Managers.Get<MatchSpectatorManager>()!.OnSpectateMatchFailure -= GoHome;
    }

    static void GoHome()
    {
        // A reconnection requests the last viewed match again, also during a training.
        var isInTraining = Managers.Get<TrainingManager>() is { IsInTraining: true };
        var showsMatch = GameState.Is<ActionsState>() || GameState.Is<SlotsState>() || GameState.Is<MinigameState>();
        if (!showsMatch || isInTraining || GR_TutorialManager.Running is not null)
            return;
        UIWrapper.OpenPage<UIMainPage>(closePopups: false);
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup("match_unavailable"));
    }
}
