using Gridora.Engine;
using Gridora.Player;

namespace Gridora.MatchPlay;

/// <summary>The toast's layout for a helmet lost to another player's throw.</summary>
public sealed class UITutorialSlotHelmetNotification : Component
{
    public UIPlayerPic profilePic = null!;
    public UIPlayerName playerName = null!;
    public float standardWaitTime = 3;

    public void Setup(string senderId)
    {
        profilePic.Setup(new ProfilePicData(senderId));
        playerName.Setup(new PlayerNameData(senderId));
    }
}
