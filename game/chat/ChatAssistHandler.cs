using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Chat;

/// <summary>Takes a player who clicked a help request into its play, once the subscription to the match has succeeded.</summary>
public sealed class ChatAssistHandler : Component, IDependantModule
{
    readonly List<ChatAssistanceContainer> assistList = [];

    /// <summary>The help requests among the chat's lines.</summary>
    public IReadOnlyList<ChatAssistanceContainer> AssistList => assistList;

    public IReadOnlyList<Type> DependenceManagers => [typeof(MatchSubscriptionManager)];

    static MatchSubscriptionManager Subscription => Managers.Get<MatchSubscriptionManager>()!;

    public void Enable() => Subscription.OnSubscribedMatchSuccess += OnSubscribedMatchSuccess;

    public void Disable() => Subscription.OnSubscribedMatchSuccess -= OnSubscribedMatchSuccess;

    public void ClearAssistList() => assistList.Clear();

    public void AddSingleAssist(ChatData? line)
    {
        if (line is ChatDataAssistance help)
            assistList.Add(help.AssistanceData);
    }

    public void AddAllAssist(IEnumerable<ChatData> lines)
    {
        ClearAssistList();
        foreach (var line in lines)
            AddSingleAssist(line);
    }

    /// <summary>Opens the play, unless it is unknown or over.</summary>
    public void CheckAction(string actionId)
    {
        if (Managers.Get<ActionsManager>() is { } actions && actions.GetAction(actionId) is { HasFinished: false } && actions.JoinAction(actionId))
            UIWrapper.OpenPage<UISlotsPage>();
    }

    /// <summary>Each click counts once, because the server sends the match again whenever its plays get other owners or times.</summary>
    void OnSubscribedMatchSuccess(SubscribeMatchResponse response)
    {
        var navigation = Managers.Get<GR_NavigationManager>();
        var chosen = navigation?.GetInteractedAssistValue();
        navigation?.SetInteractedAssistValue("", "");
        if (response.Failure is null && GameState.Is<ClubState>() && chosen is { MatchId.Length: > 0 } play && play.MatchId == Subscription.SubscribedMatchId)
            CheckAction(play.ActionId);
    }
}
