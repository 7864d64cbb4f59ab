using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>The green dot on a player's picture, visible while that player is online.</summary>
public sealed class UIOnlineDot : Component
{
    public Node dot = null!;

    string playerId = "";

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    /// <summary>Follows this player's status from now on.</summary>
    public void Setup(string id)
    {
        playerId = id;
        dot.SetActive(Online?.GetOnlineStatus(id) is { IsOnline: true });
    }

    protected override void OnEnabled()
    {
        Online?.OnUsersOnlineStatusRetrieved += OnStatusRetrieved;
        Setup(playerId);
    }

    protected override void OnDisabled() => Online?.OnUsersOnlineStatusRetrieved -= OnStatusRetrieved;

    void OnStatusRetrieved(List<UserOnlineData> statuses)
    {
        if (statuses.FindLast(status => status.Id == playerId) is { } found)
            dot.SetActive(found.IsOnline);
    }
}
