/*
 * Shows the match of a help request in one of two states: open, with a live label or start time
 * and a button, or ended, without the button. SetAssistInfo stores the request and chooses the
 * state, and the events of the match and action managers do so again while the box is enabled. A
 * press on the button notes the match and play for navigation, then switches the subscription to
 * that match.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The match of a help request, with a button that leads into the play while the match lasts.</summary>
public sealed class UIChatAssistBox : Component
{
    /// <summary>
    /// BuildAssistBox ends the button at 534 + 190 = 724 and the right crest at 428 + 64 = 492; a
    /// margin of 20 gives 744 and 512, so these widths follow those coordinates.
    /// </summary>
    const float WidthWithButton = 744;
    const float WidthWithoutButton = 512;

    public Image assistHomeTeamIcon = null!;
    public Image assistAwayTeamIcon = null!;
    public LocalizedRichText assistMatchInfo = null!;
    public UIButtonWrapper assistButton = null!;

    ChatAssistanceContainer assistanceInfo;

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    static ActionsManager? Actions => Managers.Get<ActionsManager>();

    MatchData? Match => assistanceInfo.MatchId is { Length: > 0 } id ? Matches?.GetMatch(id) : null;

    /// <summary>Null if the match is over or unknown.</summary>
    MatchData? OpenMatch => Match is { HasFinished: false } match ? match : null;

    public void SetAssistInfo(ChatAssistanceContainer info)
    {
        assistanceInfo = info;
        // A play that the manager does not know counts as open, since null does not match the
        // pattern; so does a request without a play.
        if (OpenMatch is not { } match || (info.ActionId is { Length: > 0 } play && Actions?.GetAction(play) is { HasFinished: true }))
        {
            ShowEnded();
            return;
        }

        ShowButton(true);
        assistHomeTeamIcon.Sprite = Crest(match.FirstTeam);
        assistAwayTeamIcon.Sprite = Crest(match.SecondTeam);
        if (match.IsLive)
            assistMatchInfo.SetLocalizationId("match_live");
        else
            assistMatchInfo.Text = (match as MatchScheduleData)?.Schedule.GetStartTime() ?? "";
    }

    protected override void OnCreated() => assistButton.AddListener(OnAssistButton);

    protected override void OnEnabled()
    {
        Matches?.OnMatchStarted += OnMatchStarted;
        Matches?.OnMatchEnded += OnMatchEnded;
        Actions?.OnActionEnded += OnActionEnded;
        // The play may have been unknown when the request was shown, so its state is checked again
        // once actions arrive.
        Actions?.OnActionsReceive += Refresh;
    }

    protected override void OnDisabled()
    {
        Matches?.OnMatchStarted -= OnMatchStarted;
        Matches?.OnMatchEnded -= OnMatchEnded;
        Actions?.OnActionEnded -= OnActionEnded;
        Actions?.OnActionsReceive -= Refresh;
    }

    static Sprite? Crest(MatchTeam? team) => TeamUtils.GetCrest(team?.Logo ?? 0, team?.TeamName ?? "");

    /// <summary>The message names only the crest; its letter needs the team, which is known while the match is listed.</summary>
    static Sprite? Crest(string? logoName, MatchTeam? team) => DatabaseRequester.TeamLogoRequest.TryRequestLogo(logoName, out var logo)
        ? TeamUtils.GetCrest((uint)TeamUtils.GetLogoIndex(logo), team?.TeamName ?? "")
        : DatabaseRequester.TeamLogoRequest.RequestDefaultLogo();

    void Refresh() => SetAssistInfo(assistanceInfo);

    void OnMatchStarted(string matchId)
    {
        if (matchId == assistanceInfo.MatchId)
            Refresh();
    }

    void OnMatchEnded(string matchId)
    {
        if (matchId == assistanceInfo.MatchId)
            ShowEnded();
    }

    /// <summary>
    /// A finished play ends the request even while its match goes on.
    /// </summary>
    void OnActionEnded(ActionResultData action)
    {
        if (action.Id == assistanceInfo.ActionId)
            ShowEnded();
    }

    /// <summary>
    /// Takes the crests from the names in the request, because the match may no longer be listed.
    /// </summary>
    void ShowEnded()
    {
        assistHomeTeamIcon.Sprite = Crest(assistanceInfo.LeftTeamLogoName, Match?.FirstTeam);
        assistAwayTeamIcon.Sprite = Crest(assistanceInfo.RightTeamLogoName, Match?.SecondTeam);
        ShowButton(false);
        assistMatchInfo.SetLocalizationId("chat_matchended");
    }

    void ShowButton(bool show)
    {
        assistButton.Node.SetActive(show);
        Get<LayoutElement>()!.PreferredWidth = show ? WidthWithButton : WidthWithoutButton;
    }

    /// <summary><see cref="ChatAssistHandler"/> opens the play when the subscription has succeeded.</summary>
    void OnAssistButton()
    {
        if (OpenMatch is not { } match || Managers.Get<MatchSubscriptionManager>() is not { } subscription)
            return;
        // Stored before subscribing, so that the target is in place when the subscription
        // succeeds.
        Managers.Get<GR_NavigationManager>()?.SetInteractedAssistValue(match.Id, assistanceInfo.ActionId ?? "");
        subscription.UnsubscribeFromCurrentMatch();
        subscription.SubscribeToMatch(match.Id);
    }
}
