/*
 * Draws one row of the friends list and keeps it current. Row builds the nodes, and Setup binds a
 * FriendData to them; it may later bind another, so the handlers read currentData when they run.
 * Two things come after Setup: the team picture reports whether there is a team, and the online
 * status is requested and arrives by event. While the row is enabled, fresh player records also
 * update the invite button through SetInviteButtonState.
 */
using System.Collections;
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Social;

/// <summary>A friend, or the local player, in a list 960 wide.</summary>
public sealed class UIFriendsItem : UIBaseItem
{
    /// <summary>
    /// Positions are within the 960 by 108 row: level ends at 576, yards runs from 580 to 710 and
    /// the invite button from 716 to 946, so a wider column runs into its neighbour. Columns
    /// repeats these positions and has to change with them.
    /// </summary>
    public static readonly Template Row = ListParts.Row<UIFriendsItem>("Friend", 108, (row, item) =>
    {
        item.bg = row.Fill(name: "Ground").Show(null);
        item.playerNameButton = item.bg.Node.Clickable(shrinks: false);
        item.profilePic = row.PlayerPic(16, 12, 84);
        item.onlineIcon = row.Plate(new Badge(Palette.Green.Light) { Ring = new(4, Palette.Ink) }, 17, 72, 22, 22, "Online");
        item.playerName = row.Label("", Styles.Heading.Sized(46), 118, 12, 270).ShrinkingFurther();
        item.flagIcon = row.Picture(null, 120, 66, 36, 27, "Flag");
        item.online = row.Label("", Styles.Small, 168, 64, 220).Taking("$");
        item.teamPic = row.TeamPic(396, 19, 60);
        item.teamButton = item.teamPic.Node.Clickable();
        item.level = row.Label("", Styles.Heading.Sized(46).Centred(), 476, 31, 100, name: "Level");
        item.yards = row.Label("", Styles.Line.Centred(), 580, 36, 130, colour: Palette.SecondText, name: "Yards");
        item.inviteButton = row.Button(ButtonKind.Ok, "menu_invitetoclub", 716, 15, 230, 70);
    });

    public Image bg = null!;
    public UIPlayerPic profilePic = null!;
    public Node onlineIcon = null!;
    public LocalizedRichText playerName = null!;
    public Image flagIcon = null!;
    public LocalizedRichText online = null!;
    public UITeamPic teamPic = null!;
    public LocalizedRichText level = null!;
    public LocalizedRichText yards = null!;
    public UIButtonWrapper playerNameButton = null!;
    public UIButtonWrapper teamButton = null!;
    public UIButtonWrapper inviteButton = null!;

    FriendData? currentData;

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    /// <summary>The column heads above a list of these rows.</summary>
    public static Node Columns(Node line)
    {
        line.Add<RightToLeftMirror>();
        line.Label("team_column_player", Styles.Small, 118, 6, 240, colour: Palette.QuietText);
        // Centred on 372 + 108 / 2 = 426, which is also the middle of the team picture at 396 + 60
        // / 2.
        line.Label("team_step_team", Styles.Small.Centred(), 372, 6, 108, colour: Palette.QuietText);
        line.Label("team_column_level", Styles.Small.Centred(), 476, 6, 100, colour: Palette.QuietText);
        line.Label("team_column_yards", Styles.Small.Centred(), 580, 6, 130, colour: Palette.QuietText);
        return line;
    }

    /// <summary>Invites the friend to the player's team.</summary>
    public static void Invite(FriendData friend)
    {
        friend.SetAsInvited();
        Players?.FlagUserInviteStatusAsPending(friend.Id);
        Teams?.SendTeamInvite(friend.Id);
    }

    public override void Setup(IListItemData item, int index)
    {
        var friend = currentData = (FriendData)item;
        bg.Sprite = Parts.RowGround(index);
        profilePic.Setup(new ProfilePicData(friend.Id));
        profilePic.SetRing(friend.Id == PlayerData.UserInfo.UserId ? Palette.Yellow.Neutral : Palette.Chalk);
        playerName.Text = RichText.Plain(friend.Name);
        flagIcon.ShowFlag(friend.Country);
        teamButton.Interactable = false;
        // Assigned before Setup, so that a picture that completes at once still enables the
        // button; until then the button stays off, as there may be no team to open.
        teamPic.OnSetupCompleted = hasTeam => teamButton.Interactable = hasTeam;
        teamPic.Setup(new UserTeamPicData(friend.Id, friend.TeamId));
        level.Text = friend.Level.ToString(CultureInfo.CurrentCulture);
        yards.Text = GrammaticalUtils.ConvertToCompactString(friend.Yards);
        // Hides what the previous friend left here until a status for this one arrives.
        online.Node.SetActive(false);
        onlineIcon.SetActive(false);
        SetInviteButtonState(friend);
        if (IsOn)
            StartRoutine(RequestOnlineStatus());
    }

    protected override void OnCreated()
    {
        inviteButton.AddListener(() => Invite(currentData!));
        teamButton.AddListener(() => UIWrapper.OpenClubInfo(currentData!.TeamId));
        playerNameButton.AddListener(() => UIWrapper.OpenProfile(currentData!.Id));
    }

    protected override void OnEnabled()
    {
        Online?.OnUsersOnlineStatusRetrieved += OnUsersOnlineStatusRetrieved;
        Players?.OnOtherUserInfoDataRetrieved += OnDataRefresh;
    }

    protected override void OnDisabled()
    {
        Online?.OnUsersOnlineStatusRetrieved -= OnUsersOnlineStatusRetrieved;
        Players?.OnOtherUserInfoDataRetrieved -= OnDataRefresh;
    }

    void SetInviteButtonState(FriendData friend)
    {
        var isTeammate = friend.TeamId == Teams?.JoinedTeam?.Id;
        var enabled = friend.CanInvite && !isTeammate && Teams?.JoinedTeam is not { IsFull: true };
        inviteButton.Node.SetActive(friend.Id != PlayerData.UserInfo.UserId);
        inviteButton.SetButtonGrayScale(!enabled);
        inviteButton.Interactable = enabled;
        // The sent text needs all three: CanInvite is false, the friend is no teammate, and the
        // player has a team. A friend who can be invited while the team is full gets a grey button
        // that still reads menu_invitetoclub.
        inviteButton.SetText(friend.CanInvite || isTeammate || Teams?.JoinedTeam is null ? "menu_invitetoclub" : "menu_invitesent");
    }

    void OnDataRefresh(OtherUserInfoData record)
    {
        if (record.Id != currentData?.Id)
            return;

        // This is the object from the list, so a later Setup with it shows the new values; of the
        // row itself, just the invite button is redrawn here.
        currentData.Update(record);
        SetInviteButtonState(currentData);
    }

    IEnumerator RequestOnlineStatus()
    {
        // currentData is read after the wait, so if Setup runs twice in a frame, both routines ask
        // for the second friend.
        yield return Wait.EndOfFrame;
        Online?.RequestOnlineStatus(currentData!.Id);
    }

    void OnUsersOnlineStatusRetrieved(List<UserOnlineData> statuses)
    {
        // The answer can cover several players, and a row without an entry in it keeps its status
        // as it was.
        if (statuses.Find(status => status.Id == currentData?.Id) is not { } found)
            return;

        online.Node.SetActive(true);
        online.ShowLastSeen(found.IsOnline, found.LastOnline);
        online.GetTMP().Color = found.IsOnline ? Palette.Green.Light : Palette.SecondText;
        onlineIcon.SetActive(found.IsOnline);
    }
}
