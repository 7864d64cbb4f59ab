using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Competitions;

/// <summary>After a reconnection, subscribes again to the training and the match that the player was in.</summary>
public sealed class CompetitionsSessionRestorer : BaseManager, ISessionRestorer
{
    public bool RestoreSession()
    {
        Managers.Get<TrainingManager>()!.Resubscribe();

        if (Managers.Get<FocusedMatch>()!.Id is "" or Tutorial.TutorialMatchSettings.MatchId)
            return true;
        var subscription = Managers.Get<MatchSubscriptionManager>()!;
        if (Managers.Get<MatchesManager>()!.GetFocusedMatch() is not { } match)
        {
            subscription.FailSubscription();
            return false;
        }

        // The last plays of a match that has just ended are still to be decided, which only subscribers are told.
        if (match is MatchScoreData || Managers.Get<MatchSpectatorManager>()!.IsActuallySpectating)
            Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(match);
        else
            subscription.SubscribeToMatch(match.Id);
        return true;
    }
}
