/*
 * The Row template builds a row's nodes and stores them in the item's fields, and Setup then fills
 * them from a LevelLeaderboardData. Setup writes both the player's own look and the look of other
 * members, so a row that is set up again keeps nothing of its previous member.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>A member's row in the level leaderboard. It opens the member's profile.</summary>
public sealed class UILevelLeaderboardItem : UIBaseItem
{
    /// <summary>
    /// Longer ids get a row that cannot be pressed: an id of 36 characters still opens a profile,
    /// one of 37 does not.
    /// </summary>
    const int LongestRealId = 36;

    public static readonly Template Row = ListParts.Row<UILevelLeaderboardItem>("Member", 96, (row, item) =>
    {
        item.bg = row.Fill(name: "Ground").Show(Rows.Odd);
        item.playerTfBtn = row.Clickable(shrinks: false);
        var box = row.Plate(Rows.Rank, 18, 18, 60, 60, "Place");
        item.placeBox = box.Get<Image>()!;
        item.position = box.Fill(name: "Text").Write("", Styles.Heading.Sized(42).Centred());
        item.headerProfilePic = row.PlayerPic(96, 10, 76);
        item.playerName = row.PlayerName(Styles.Heading.Sized(46), 192, 25, 540);
        item.playerLevel = row.PlayerLevel(Styles.Heading.Sized(54).AtRight(), 740, 21, 120);
        row.Picture(new EnamelPin("experience"), 868, 10, 72);
    });

    public Image bg = null!;
    public Image placeBox = null!;
    public LocalizedRichText position = null!;
    public UIPlayerPic headerProfilePic = null!;
    public UIPlayerName playerName = null!;
    public UIPlayerLevel playerLevel = null!;
    public UIButtonWrapper playerTfBtn = null!;

    string playerId = "";

    public override void Setup(IListItemData item, int index)
    {
        // The list must hold only LevelLeaderboardData, as any other item type makes this cast
        // throw.
        var member = (LevelLeaderboardData)item;
        playerId = member.PlayerId;
        playerName.Setup(new PlayerNameData(playerId, member.PlayerName));
        headerProfilePic.Setup(new ProfilePicData(playerId));
        playerLevel.Setup(new PlayerLevelData(playerId, member.PlayerLevel));
        // The index counts from zero, so the first row shows 1. Members of equal level still get
        // different places.
        position.Text = $"{index + 1}";
        playerTfBtn.Interactable = playerId.Length <= LongestRealId;

        var isOwn = playerId == PlayerData.UserInfo.UserId;
        bg.Sprite = Parts.RowGround(index, isOwn);
        placeBox.Sprite = isOwn ? Rows.RankOwn : Rows.Rank;
        foreach (var text in new[] { position, playerName.label.text, playerLevel.level })
            text.GetTMP().Color = isOwn ? Palette.Ink : Palette.Chalk;
    }

    /// <summary>
    /// Added once, the listener reads playerId when pressed and so follows the latest Setup.
    /// </summary>
    protected override void OnCreated() => playerTfBtn.AddListener(() => UIWrapper.OpenProfile(playerId));
}
