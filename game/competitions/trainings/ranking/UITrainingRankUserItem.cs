/*
 * Shows one place of the training leaderboard with the player's picture, name, yards and prizes.
 * Row creates the parts and stores them in the fields, and Setup rewrites them from a
 * TrainingRankLeaderboardData, leaving the prizes to ShowPrizes. The click listener is added in
 * OnCreated and reads rankUserId at the press, so it opens the profile of the player bound last.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.SeasonPass;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A place in the training leaderboard, with its prizes. It opens the player's profile.</summary>
public sealed class UITrainingRankUserItem : UIBaseItem
{
    /// <summary>
    /// The configuration key for the sprite of the extra prize, which does not depend on the place.
    /// </summary>
    const string STATIC_REWARD_ID = "trainingLeaderboardsRewardId";
    const int LongestRealId = 36;

    public static readonly Template Row = ListParts.Row<UITrainingRankUserItem>("Place", 90, (row, item) =>
    {
        var prize = Styles.Heading.Sized(46).AtRight();
        item.bg = row.Fill(name: "Ground").Show(Rows.Odd);
        item.playerNameButton = row.Clickable(shrinks: false);
        item.rankBox = row.Picture(Rows.Rank, 12, 15, 60, "Rank");
        item.rank = item.rankBox.Node.Fill(name: "Text").Write("", Styles.Heading.Sized(42).Centred());
        item.playerPic = row.PlayerPic(90, 9, 72);
        item.onlineDot = item.playerPic.OnlineDot();
        item.playerName = row.PlayerName(Styles.Heading.Sized(46), 182, 22, 200);
        item.progression = row.Label("", Styles.Line.Sized(38).AtRight() with { Tabular = true }, 386, 26, 96, name: "Yards");
        item.firstReward = row.Label("", prize, 494, 22, 170, 0, name: "Prize");
        item.secondReward = row.Label("", prize.Sized(56).Centred(), 700, 17, 88, name: "Extra");
        // The star covers 706 to 782, inside the 700 to 788 of the extra prize, so ShowPrizes must
        // show only one of the two.
        item.starContainer = row.Picture(new EnamelPin("experience", PinScheme.Gold), 706, 7, 76, "Star").Node;
        item.seasonPassPoints = row.Label("", prize, 792, 22, 152, name: "Points");
    });

    public Image bg = null!;
    public Image rankBox = null!;
    public LocalizedRichText rank = null!;
    public UIPlayerPic playerPic = null!;
    public UIOnlineDot onlineDot = null!;
    public UIPlayerName playerName = null!;
    public UIButtonWrapper playerNameButton = null!;
    public LocalizedRichText progression = null!;
    public LocalizedRichText firstReward = null!;
    public LocalizedRichText secondReward = null!;
    public Node starContainer = null!;
    public LocalizedRichText seasonPassPoints = null!;

    string rankUserId = "";

    public override void Setup(IListItemData item, int index)
    {
        var row = (TrainingRankLeaderboardData)item;
        var user = row.PlayerInfo;
        rankUserId = user.Id;
        playerPic.Setup(new ProfilePicData(user.Id));
        playerPic.SetRing(user.IsOwn ? Palette.Yellow.Neutral : Palette.Chalk);
        onlineDot.Setup(user.Id);
        playerName.Setup(new PlayerNameData(user.Id, user.DisplayName));
        // An id of 36 characters can still be pressed; one of 37 cannot.
        playerNameButton.Interactable = user.Id.Length <= LongestRealId;
        rank.Text = $"{row.Position}";
        progression.Text = ActionTeam.Shorten(user.Score);
        ShowPrizes(row);

        // The ground follows the position and not the index, because the list also contains
        // stadium headings, which would upset the pattern.
        bg.Sprite = Parts.RowGround(row.Position - 1, user.IsOwn);
        rankBox.Sprite = Rows.ForPlace(row.Position, user.IsOwn);
        // The first three places take dark text on their rank box even in other players' rows,
        // whereas the texts below turn dark only in the player's own row.
        rank.GetTMP().Color = user.IsOwn || row.Position <= 3 ? Palette.Ink : Palette.Chalk;
        foreach (var text in new[] { playerName.label.text, progression, firstReward, seasonPassPoints })
            text.GetTMP().Color = user.IsOwn ? Palette.Ink : Palette.Chalk;
    }

    protected override void OnCreated() => playerNameButton.AddListener(() => UIWrapper.OpenProfile(rankUserId));

    void ShowPrizes(TrainingRankLeaderboardData row)
    {
        // Splits the prizes into season points (true) and the rest (false). A lookup gives an
        // empty sequence for a missing key, so a place without prizes ends up with empty texts.
        // Only the first prize of each group is shown.
        var prizes = row.Rewards.ToLookup(reward => reward.ProductId.ConvertToProduct() == Product.SeasonTrackPoints);
        firstReward.Text = prizes[false].Select(prize => $"+{prize.Amount} <sprite name={prize.ProductId}>").FirstOrDefault("");
        // The condition does not depend on the prize: without a visible season it drops them all,
        // and the text is empty.
        seasonPassPoints.Text = prizes[true].Where(_ => GR_SeasonManager.Get() is { IsVisible: true })
            .Select(points => $"{points.Amount} <sprite name=pass_points>").FirstOrDefault("");
        secondReward.Text = $"<sprite name={ConfigurationManager.Handler<GenericsReader>().GetString(STATIC_REWARD_ID, "")}>";
        // First place shows the star instead of the extra prize. Both are set each time, so
        // nothing remains from the place shown before.
        secondReward.Node.SetActive(row.Position != 1);
        starContainer.SetActive(row.Position == 1);
    }
}
