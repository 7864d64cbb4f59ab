using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Chat;

/// <summary>Reloads the joined team on every live line of another member. This is how the client learns who has joined or left.</summary>
public sealed class GR_TeamsManagerChatDependency : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ChatManager)];

    public void Enable() => Managers.Get<ChatManager>()!.OnNotificationChatMessageReceived += RefreshTeam;

    public void Disable() => Managers.Get<ChatManager>()!.OnNotificationChatMessageReceived -= RefreshTeam;

    static void RefreshTeam() => Managers.Get<TeamsManager>()?.ForceJoinedTeamRefresh();
}
