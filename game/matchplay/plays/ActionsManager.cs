using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>Holds the plays of the one match that the player follows or watches, and applies the server's pushes to them.</summary>
public sealed partial class ActionsManager : BaseManager, IDependantModule
{
    public const int PlaysPerMatch = 11;

    readonly List<ActionData> actionsData = [];

    /// <summary>The plays of the followed match have arrived.</summary>
    public event Action? OnActionsReceive;

    /// <summary>The plays of a watched match have arrived.</summary>
    public event Action? OnSpectatorActionsReceive;

    public event Action<string>? OnActionJoin;
    public event Action<string>? OnActionStarted;
    public event Action<ActionResultData>? OnActionEnded;

    /// <summary>A play's points have changed. One of the two events below follows.</summary>
    public event Action<ActionData>? OnActionUpdate;

    public event Action<ActionData>? OnActionUpdateByUser;
    public event Action<ActionData>? OnActionUpdateByOtherUser;

    /// <summary>Raised for every points push, before it is applied.</summary>
    public event Action<ActionEventData>? OnActionPointsUpdateReceived;

    /// <summary>The play that the player joined last. It is kept when the list is reset.</summary>
    public string CurrentActionId { get; private set; } = "";

    public IReadOnlyList<Type> DependenceManagers { get; } =
        [typeof(MatchSubscriptionManager), typeof(MatchSpectatorManager), typeof(NetworkTcpManager)];

    static MatchSubscriptionManager Subscription => Managers.Get<MatchSubscriptionManager>()!;
    static MatchSpectatorManager Spectator => Managers.Get<MatchSpectatorManager>()!;

    /// <summary>The number of plays in a match.</summary>
    public static int GetValidActionsCount() => PlaysPerMatch;

    public void Enable()
    {
        Subscription.OnSubscribeMatchMessageSent += ResetActions;
        Subscription.OnSubscribedMatchSuccess += OnMatchSubscribedSuccess;
        Subscription.OnSubscribedMatchFailure += OnMatchSubscribedFailure;
        Subscription.OnUnsubscribedMatchSuccess += ResetActions;
        Spectator.OnSpectateRequestSent += ResetActions;
        Spectator.OnSpectateMatchSuccess += OnSpectateMatchSuccess;
        Spectator.OnSpectateMatchFailure += ResetActions;
        Network.Tcp!.OnDisconnection += OnDisconnection;
    }

    public void Disable()
    {
        Subscription.OnSubscribeMatchMessageSent -= ResetActions;
        Subscription.OnSubscribedMatchSuccess -= OnMatchSubscribedSuccess;
        Subscription.OnSubscribedMatchFailure -= OnMatchSubscribedFailure;
        Subscription.OnUnsubscribedMatchSuccess -= ResetActions;
        Spectator.OnSpectateRequestSent -= ResetActions;
        Spectator.OnSpectateMatchSuccess -= OnSpectateMatchSuccess;
        Spectator.OnSpectateMatchFailure -= ResetActions;
        Network.Tcp!.OnDisconnection -= OnDisconnection;
    }

    /// <summary>Makes a play the current one. False if it is not held.</summary>
    public bool JoinAction(string? actionId)
    {
        if (string.IsNullOrEmpty(actionId) || IndexOf(actionId) < 0)
            return false;
        CurrentActionId = actionId;
        OnActionJoin?.Invoke(actionId);
        return true;
    }

    /// <summary>Without an id, the current play.</summary>
    public ActionData? GetAction(string? actionId = "") => GetActionData<ActionData>(actionId);

    public T? GetActionData<T>(string? actionId = "") where T : ActionData =>
        IndexOf(OrCurrent(actionId)) is >= 0 and var index ? actionsData[index] as T : null;

    /// <summary>The newest play first.</summary>
    public IReadOnlyList<ActionData> GetActions() => actionsData;

    public List<T> GetActions<T>() where T : ActionData => [.. actionsData.OfType<T>()];

    public int GetNumberOfActions() => actionsData.Count;

    /// <summary>The oldest play is number 1. Without an id, the number of the current play.</summary>
    public int GetActionNumber(string? actionId = "") => actionsData.Count - IndexOf(OrCurrent(actionId));

    public bool IsCurrentAction(string? actionId) => !string.IsNullOrEmpty(actionId) && actionId == CurrentActionId;

    public bool PlayerIsActionOwner(string? actionId, string playerId) => GetAction(actionId)?.IsPlayerOwner(playerId) == true;

    /// <summary>The play that follows; null after the last one.</summary>
    public string? GetNextActionId(string actionId) => IndexOf(actionId) is > 0 and var index ? actionsData[index - 1].Id : null;

    /// <summary>Replaces a scheduled play with its result. False if the play is not held.</summary>
    public bool UpgradeActionScheduleToResult(Wire.ActionResultUpdate update)
    {
        var index = IndexOf(update.ActionId);
        if (index >= 0 && actionsData[index] is ActionScheduleData play)
            actionsData[index] = play.ConvertToResult(update);
        return index >= 0;
    }

    public void ResetActions() => actionsData.Clear();

    /// <summary>Null unless there is a range for each play of the match.</summary>
    public ActionYardsInformation? GetActionYardsInformation(string actionId)
    {
        if (Managers.Get<LosManager>() is not { } field || field.GetNumberOfActionYardsInformations() != actionsData.Count)
            return null;
        if (!ConfigurationManager.Handler<ScrimmageSettingsReader>().IsTweakedScrimmageActive)
            return field.GetStaticYardsInformation();
        return IndexOf(actionId) is >= 0 and var index ? field.GetActionYardsInformation(index) : null;
    }

    /// <summary>Adds yards to a contributor and raises the update events. Does nothing if the play, team or player is not held.</summary>
    public void AddPoints(string actionId, string teamId, string playerId, uint points)
    {
        if (Find(actionId) is not { } action || action.GetTeam(teamId)?.TeamPlayers.Find(player => player.Id == playerId) is not { } player)
            return;
        player.Points += points;
        RaiseUpdate(action, playerId);
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<ActionEventPointsMessage>(OnPointsReceived);
        Network.SubscribeToResponse<ActionEventResultMessage>(OnResultReceived);
        GR_PlayerData.OnNicknameUpdateReceived += OnNicknameUpdateReceived;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Network.UnsubscribeFromResponse<ActionEventPointsMessage>(OnPointsReceived);
        Network.UnsubscribeFromResponse<ActionEventResultMessage>(OnResultReceived);
        GR_PlayerData.OnNicknameUpdateReceived -= OnNicknameUpdateReceived;
    }

    string OrCurrent(string? actionId) => string.IsNullOrEmpty(actionId) ? CurrentActionId : actionId;

    int IndexOf(string actionId) => actionId.Length == 0 ? -1 : actionsData.FindIndex(action => action.Id == actionId);

    ActionData? Find(string actionId) => actionsData.ElementAtOrDefault(IndexOf(actionId));

    void OnMatchSubscribedSuccess(Wire.SubscribeMatchResponse response)
    {
        if (IsMinimalTutorial && Subscription.SubscribedMatchId.Contains("tutorial"))
            ReceiveTutorialActions();
        else if (response.SubscribedMatch?.MatchStatus is { } status && Fill(status, isSpectator: false))
            OnActionsReceive?.Invoke();
    }

    void OnMatchSubscribedFailure()
    {
        if (IsMinimalTutorial)
            ReceiveTutorialActions();
        else
            ResetActions();
    }

    void OnSpectateMatchSuccess(Wire.MatchStatus status)
    {
        if (Fill(status, isSpectator: true))
            OnSpectatorActionsReceive?.Invoke();
    }

    /// <summary>Returns whether there are any plays.</summary>
    bool Fill(Wire.MatchStatus status, bool isSpectator)
    {
        ResetActions();
        foreach (var action in status.Actions)
        {
            if (!action.ConvertToClientAction(out var play, isSpectator))
                continue;
            if (play.IsActive)
                OnActionStarted?.Invoke(play.Id);
            actionsData.Insert(0, play);
        }

        return actionsData.Count > 0;
    }

    void OnDisconnection(string reason)
    {
        if (!IsMinimalTutorial)
            ResetActions();
    }

    void OnPointsReceived(FromServer message)
    {
        var update = message.ActionEvent.PointsUpdate;
        OnActionPointsUpdateReceived?.Invoke(new ActionEventData(update));
        if (update.PlayerData is not { } newcomer)
            AddPoints(update.ActionId, update.TeamId, update.PlayerId, update.PlayerDeltaPoints);
        else if (Find(update.ActionId) is { } action && action.GetTeam(update.TeamId) is { } team)
        {
            // A new contributor's points already include the delta.
            team.TeamPlayers.Add(new ActionPlayer(newcomer));
            RaiseUpdate(action, newcomer.Id);
        }
    }

    void RaiseUpdate(ActionData action, string playerId)
    {
        OnActionUpdate?.Invoke(action);
        (playerId == PlayerData.UserInfo.UserId ? OnActionUpdateByUser : OnActionUpdateByOtherUser)?.Invoke(action);
    }

    void OnResultReceived(FromServer message)
    {
        var update = message.ActionEvent.ResultUpdate;
        // A result that is pushed twice is staged only once.
        if (Find(update.ActionId) is not ActionScheduleData)
            return;
        UpgradeActionScheduleToResult(update);
        OnActionEnded?.Invoke((ActionResultData)Find(update.ActionId)!);
        if (GetNextActionId(update.ActionId) is { } next)
            OnActionStarted?.Invoke(next);
    }

    void OnNicknameUpdateReceived()
    {
        var own = PlayerData.UserInfo;
        if (own.UserId.Length == 0 || own.DisplayName.Length == 0)
            return;
        var renamed = actionsData.SelectMany(action => action.FirstTeam.TeamPlayers.Concat(action.SecondTeam.TeamPlayers))
            .Where(player => player.Id == own.UserId && player.Name != own.DisplayName)
            .ToList();
        renamed.ForEach(player => player.ChangeName(own.DisplayName));
        if (renamed.Count > 0)
            UIWrapper.RefreshCurrentPage();
    }
}
