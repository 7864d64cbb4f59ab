/*
 * Shows one ranked player, whose name, picture and flag are set up from the id alone, while the
 * points and rank come from the caller.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Teams;

/// <summary>One of a club's top players.</summary>
public sealed class UITopPlayerContainer : Component
{
    public UIPlayerPic playerIcon = null!;
    public UIPlayerName playerName = null!;
    public UIPlayerFlag playerFlag = null!;
    public LocalizedRichText points = null!;
    public LocalizedRichText position = null!;

    /// <summary>
    /// The rank is printed as it is passed, so 1 reads #1.
    /// </summary>
    public void Setup(PlayerStatsData stats, int rank)
    {
        playerName.Setup(new PlayerNameData(stats.Id));
        playerIcon.Setup(new ProfilePicData(stats.Id));
        playerFlag.Setup(new PlayerFlagData(stats.Id));
        points.GenericTextReplacement(GrammaticalUtils.ConvertToSeparatedString((decimal)stats.Points));
        position.Text = $"#{rank}";
    }

    /// <summary>
    /// Switches the whole node, so the fields keep what Setup gave them while the slot is hidden.
    /// </summary>
    public void ShowContainer(bool visible) => Node.SetActive(visible);
}
