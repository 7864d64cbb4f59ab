/*
 * Shows a player's level as text, or a dash while it is unknown.
 */
using System.Globalization;
using Gridora.Config;

namespace Gridora.Player;

public sealed class PlayerLevelData(string id, uint level = 0) : PlayerDetailData(id, UIPlayerLevel.TextOf(level));

public sealed class UIPlayerLevel : UIPlayerDetail
{
    const string Unknown = "-";

    public LocalizedRichText level = null!;

    /// <summary>
    /// Zero counts as unknown: its empty text makes UIPlayerDetail request another player's level,
    /// while 7 gives "7".
    /// </summary>
    internal static string TextOf(uint level) => level == 0 ? "" : level.ToString(CultureInfo.CurrentCulture);

    protected override string GetOwn() => TextOf(PlayerData.UserSkill.Level);

    protected override string Get(OtherUserInfoData player) => TextOf(player.Level);

    /// <summary>
    /// A retrieved level of 0 arrives empty and shows the dash.
    /// </summary>
    protected override void Show(string value) => level.Text = value.Length > 0 ? value : Unknown;

    protected override void ShowNothing() => level.Text = Unknown;
}
