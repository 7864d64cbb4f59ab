/*
 * Binds one team member to a list row and sets the player's own row off by width and colours.
 * Setup fills in what the list data holds and a provisional offline state, then a routine asks for
 * the real status. The answer comes as a batch through OnPlayersOnlineStatusRetrieved while the
 * row is enabled, and is matched by playerId. A click stores the row's index before the profile
 * opens, so that the list can scroll back to it.
 */
using System.Collections;
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>A member in a club's list.</summary>
public sealed class UIClubTeamItem : UIBaseItem
{
    /// <summary>
    /// Parts the two sections in GetLevel: a rookie of level 5 is shown as 3, and a full member of
    /// level 2 as 4.
    /// </summary>
    const uint LastAcademyLevel = 3;
    /// <summary>
    /// Counted twice in the row's size, so the player's own row gets 24 more in width.
    /// </summary>
    const float OwnRowOverhang = 12;

    public Image bg = null!;
    public UIPlayerPic headerProfilePic = null!;
    public Node onlineIcon = null!;
    public UIPlayerName playerName = null!;
    public Image captainIcon = null!;
    public UIPlayerFlag flag = null!;
    public LocalizedRichText online = null!;
    public LocalizedRichText level = null!;
    public LocalizedRichText yards = null!;
    public LocalizedRichText points = null!;
    public UIButtonWrapper playerProfileButton = null!;

    string playerId = "";
    int listIndex;
    bool isThePlayer;

    static UserOnlineManager? Online => Managers.Get<UserOnlineManager>();

    /// <summary>The academy ends with level 3, so the shown level agrees with the section that the member is listed in.</summary>
    public static uint GetLevel(ClubTeamPlayerData member) =>
        member.IsRookie ? Math.Min(member.Level, LastAcademyLevel) : Math.Max(member.Level, LastAcademyLevel + 1);

    public override void Setup(IListItemData item, int index)
    {
        var member = (ClubTeamPlayerData)item;
        (playerId, listIndex) = (member.Id, index);
        // Set before the colours and the online status are shown, since both read it. Otherwise a
        // row bound again would look like its previous member.
        isThePlayer = member.Id == PlayerData.UserInfo.UserId;
        // Needs the row to sit below a list adapter, which supplies the index by type that selects
        // the ground.
        ShowColours(member, Node.Above<GenericListAdapter>()!.TypeIndexOf(index));
        headerProfilePic.Setup(new ProfilePicData(member.Id));
        playerName.Setup(new PlayerNameData(member.Id, member.Name));
        flag.Setup(new PlayerFlagData(member.Id, member.Country));
        captainIcon.Node.SetActive(member.IsCaptain);
        level.Text = GetLevel(member).ToString(CultureInfo.CurrentCulture);
        yards.Text = GrammaticalUtils.ConvertToCompactString(member.Yards);
        points.Text = member.Points.ToString(CultureInfo.CurrentCulture);
        playerProfileButton.Interactable = TeamData.IsRealPlayer(member.Id);
        // Stands in until the real status arrives, and clears what the previous member left. If no
        // status comes, the row keeps showing the member as last seen an hour ago.
        UpdateOnlineStatus(false, DateTimeUtils.GetCurrentTime().AddHours(-1));
        // A row that is bound while it is off keeps the provisional status, as no request is
        // started for it.
        if (IsOn)
            StartRoutine(DelayedOnlineStatus());
    }

    protected override void OnCreated() => playerProfileButton.AddListener(OnUserSelected);

    protected override void OnEnabled() => Online?.OnUsersOnlineStatusRetrieved += OnPlayersOnlineStatusRetrieved;

    protected override void OnDisabled() => Online?.OnUsersOnlineStatusRetrieved -= OnPlayersOnlineStatusRetrieved;

    /// <summary>
    /// Both cases set each colour and the size, because a row can change between the player and
    /// another member when it is bound again.
    /// </summary>
    void ShowColours(ClubTeamPlayerData member, int typeIndex)
    {
        bg.Sprite = Parts.RowGround(typeIndex, isThePlayer);
        bg.Rect.SizeDelta = new(isThePlayer ? 2 * OwnRowOverhang : 0, 0);
        foreach (var label in new[] { playerName.label.text, level, points })
            label.GetTMP().Color = isThePlayer ? Palette.Ink : Palette.Chalk;
        yards.GetTMP().Color = isThePlayer ? Palette.SecondInk : Palette.SecondText;
        captainIcon.Color = isThePlayer ? Palette.Yellow.Dark : Palette.Yellow.Light;
        // Captains share the yellow ring with the player, though not the row's other colours.
        headerProfilePic.SetRing(isThePlayer || member.IsCaptain ? Palette.Yellow.Neutral : Palette.Chalk);
    }

    IEnumerator DelayedOnlineStatus()
    {
        // The id is read after the wait, so if the row is bound twice within a frame, the request
        // goes out for the later member.
        yield return Wait.EndOfFrame;
        Online?.RequestOnlineStatus(playerId);
    }

    void OnPlayersOnlineStatusRetrieved(List<UserOnlineData> statuses)
    {
        // If the batch names the member more than once the last entry counts, and if it does not
        // name the member the row stays as it is.
        if (statuses.FindLast(status => status.Id == playerId) is { } found)
            UpdateOnlineStatus(found.IsOnline, found.LastOnline);
    }

    void UpdateOnlineStatus(bool isOnline, DateTime lastOnline)
    {
        online.ShowLastSeen(isOnline, lastOnline);
        // The player's own row takes its green whatever the status, while other rows are green
        // only when online.
        online.GetTMP().Color = isThePlayer ? Palette.GreenOnChalk : isOnline ? Palette.Green.Light : Palette.SecondText;
        onlineIcon.SetActive(isOnline);
    }

    void OnUserSelected()
    {
        Managers.Get<GR_NavigationManager>()?.SetClubPageIndex(listIndex);
        UIWrapper.OpenProfile(playerId);
    }
}
