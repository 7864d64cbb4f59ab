/*
 * Carries one team member from UILevelLeaderboardPopup to the Setup of a UILevelLeaderboardItem
 * row.
 */
using Gridora.Ui;

namespace Gridora.Rewards;

public sealed class LevelLeaderboardData(string playerId, string playerName, uint playerLevel) : ListItemData
{
    public string PlayerId => playerId;

    public string PlayerName => playerName;

    public uint PlayerLevel => playerLevel;
}
