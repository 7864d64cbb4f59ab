/*
 * Shows the current ids as text lines, fed from two sides. Refresh reads the present state when
 * the overlay is shown, and the handlers that Enable attaches then overwrite single lines as
 * managers raise events. The profile handler follows the component's own enabled state instead.
 * All of them end in the small Set methods, which write straight to the labels, so the labels must
 * be assigned first.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.DevTools;

/// <summary>A developer overlay with the ids of the player, the team, the match and the play. Taps pass through it.</summary>
public sealed class UIDebugInfo : UISharedObject, IDependantModule
{
    const int SortOrder = 1000;

    public LocalizedRichText buildNumber = null!;
    public LocalizedRichText userId = null!;
    public LocalizedRichText teamId = null!;
    public LocalizedRichText matchId = null!;
    public LocalizedRichText actionId = null!;

    /// <summary>
    /// Enable dereferences these three without a null check. The spectator manager is not listed,
    /// and is skipped when absent.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers => [typeof(MatchSubscriptionManager), typeof(ActionsManager), typeof(TeamsManager)];

    static MatchSubscriptionManager? Subscription => Managers.Get<MatchSubscriptionManager>();

    static MatchSpectatorManager? Spectator => Managers.Get<MatchSpectatorManager>();

    public void Enable()
    {
        Subscription!.OnSubscribedMatchSuccess += OnSubscribed;
        Subscription.OnUnsubscribedMatchSuccess += OnUnsubscribed;
        Spectator?.OnSpectateMatchSuccess += OnSpectated;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin += SetTeam;
        Managers.Get<ActionsManager>()!.OnActionJoin += SetAction;
    }

    /// <summary>
    /// Mirrors Enable line by line, so a handler added there needs its removal here. A manager that
    /// no longer exists is skipped.
    /// </summary>
    public void Disable()
    {
        Subscription?.OnSubscribedMatchSuccess -= OnSubscribed;
        Subscription?.OnUnsubscribedMatchSuccess -= OnUnsubscribed;
        Spectator?.OnSpectateMatchSuccess -= OnSpectated;
        Managers.Get<TeamsManager>()?.OnPlayerTeamJoin -= SetTeam;
        Managers.Get<ActionsManager>()?.OnActionJoin -= SetAction;
    }

    public void Refresh()
    {
        SetProfile(PlayerData.UserInfo);
        // Without a focused match, the match and action lines keep their previous text.
        if (Managers.Get<FocusedMatch>()?.Id is { Length: > 0 } match)
            SetMatch(match, Managers.Get<ActionsManager>()?.CurrentActionId ?? "");
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => PlayerData.OnUserInfoReceive += SetProfile, () => PlayerData.OnUserInfoReceive -= SetProfile);
        buildNumber.Text = "buildNumber: Build number not found";
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        Canvas!.Hits = CanvasHits.Off;
        ForceOffset(SortOrder);
        // Picks up ids that were set before the overlay was shown and that no event will repeat.
        Refresh();
    }

    void SetProfile(UserInfoData info)
    {
        userId.Text = "userId: " + info.UserId;
        SetTeam(info.TeamId);
    }

    void SetTeam(string id) => teamId.Text = "teamId: " + id;

    void SetAction(string id) => actionId.Text = "actionId: " + id;

    /// <summary>
    /// Leaving out the action blanks its line, so an action id from the previous match does not
    /// linger until the next join event.
    /// </summary>
    void SetMatch(string id, string action = "")
    {
        matchId.Text = "matchId: " + id;
        SetAction(action);
    }

    void OnSubscribed(SubscribeMatchResponse response) => SetMatch(response.SubscribedMatch.MatchId);

    void OnUnsubscribed() => SetMatch("");

    /// <summary>
    /// Uses the focused match's id and ignores the status passed in.
    /// </summary>
    void OnSpectated(MatchStatus status) =>
        SetMatch(Managers.Get<FocusedMatch>()?.Id ?? "");
}
