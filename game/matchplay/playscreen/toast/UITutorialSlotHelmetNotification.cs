/*
 * Fills the toast for a lost helmet with the picture and name of the player who threw.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;

namespace Gridora.MatchPlay;

/// <summary>The toast's layout for a helmet lost to another player's throw.</summary>
public sealed class UITutorialSlotHelmetNotification : Component
{
    public UIPlayerPic profilePic = null!;
    public UIPlayerName playerName = null!;
    public float standardWaitTime = 3;

    public void Setup(string senderId)
    {
        // While a tutorial runs, the configured player name replaces the id, for the picture as
        // well as the name.
        if (GR_TutorialManager.Running is not null)
            senderId = Databases.GetSetting<TrainingTutorialSettings>().HelmetNotification.PlayerName;
        profilePic.Setup(new ProfilePicData(senderId));
        playerName.Setup(new PlayerNameData(senderId));
    }
}
