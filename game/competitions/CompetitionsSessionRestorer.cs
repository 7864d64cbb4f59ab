using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Competitions;

/// <summary>After a reconnection, subscribes again to the training and the match that the player was in.</summary>
public sealed class CompetitionsSessionRestorer : BaseManager, ISessionRestorer
{
    public bool RestoreSession()
    {
        Managers.Get<TrainingManager>()!.Resubscribe();

        var spectator = Managers.Get<MatchSpectatorManager>()!;
        var subscription = Managers.Get<MatchSubscriptionManager>()!;
        if (spectator.IsActuallySpectating)
            spectator.RequestMatchStatus();
        else if (subscription.SubscribedMatchId is { Length: > 0 } id and not Tutorial.TutorialMatchSettings.MatchId)
        {
            var matches = Managers.Get<MatchesManager>()!;
            if ((matches.GetMatch(id) ?? matches.GetMatch("")) is not { } match)
            {
                subscription.FailSubscription();
                return false;
            }

            if (match.HasFinished)
                spectator.RequestMatchStatus(match);
            else
                subscription.SubscribeToMatch(match.Id);
        }

        return true;
    }
}
