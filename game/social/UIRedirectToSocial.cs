/*
 * Leads from a row with one of two descriptions to the friends popup. A press goes to the guest
 * popup, to the permission request or straight to the friends popup, depending on what the player
 * still lacks. RefreshDescription picks the text again on Setup, on enabling, when a track status
 * arrives and when popups are hidden, since the prizes left may have changed by then.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Social;

/// <summary>The row that leads to the player's friends. A player without the social network is asked to sign in first.</summary>
public sealed class UIRedirectToSocial : UIBaseItem
{
    public UIButtonWrapper button = null!;
    public Node description = null!;

    /// <summary>Shown instead while the friends track has prizes left.</summary>
    public Node secondDescription = null!;

    static FriendsTrackManager? Track => Managers.Get<FriendsTrackManager>();

    public static Template Row { get; } = ListParts.Row<UIRedirectToSocial>("Friends", 132, (bar, entry) =>
    {
        const float width = PopupFrame.Width;
        bar.Fill(name: "Ground").Show(Plate.Slab);
        entry.button = bar.Clickable();
        bar.Picture(new EnamelPin("friends", PinScheme.Gold), 22, 16, 100);
        bar.Label("friends_title", Styles.Heading, 142, 20, width - 260);
        entry.description = bar.Label("friends_entry", Styles.Line.Sized(32), 142, 78, width - 260, colour: Palette.SecondText).Node;
        // Takes the same place as the first description, so exactly one of them may be active;
        // RefreshDescription sees to that.
        entry.secondDescription = bar.Label("friends_entry_prizes", Styles.Line.Sized(32), 142, 78, width - 260, colour: Palette.Green.Light).Node;
        bar.Icon("plus", Palette.Green.Light, width - 92, 40, 52);
    });

    /// <summary>
    /// Without a GR_Facebook instance the comparison with true makes this false.
    /// </summary>
    static bool FriendsPermissionIsGranted => GR_Facebook.Instance?.CheckPermission(FacebookManager.USER_FRIENDS_PERMISSION) == true;

    public static void OnButtonPressed()
    {
        if (!GR_PlayersManager.IsLoggedWithFacebook)
            UIWrapper.OpenPopup<UIGuestIncentivePopup>();
        else if (FriendsPermissionIsGranted)
            UIWrapper.OpenFriendsPopup();
        else
            GR_Facebook.Instance?.RequestPermission(() =>
            {
                // Checked again, because the callback by itself does not say that the permission
                // was granted.
                if (FriendsPermissionIsGranted)
                    UIWrapper.OpenFriendsPopup();
            }, FacebookManager.USER_FRIENDS_PERMISSION);
    }

    public override void Setup(IListItemData item, int index) => RefreshDescription();

    protected override void OnCreated() => button.AddListener(OnButtonPressed);

    protected override void OnEnabled()
    {
        Track?.OnTrackStatusReceived += RefreshDescription;
        UIWrapper.OnPopupsHidden += RefreshDescription;
        RefreshDescription();
    }

    protected override void OnDisabled()
    {
        Track?.OnTrackStatusReceived -= RefreshDescription;
        UIWrapper.OnPopupsHidden -= RefreshDescription;
    }

    void RefreshDescription()
    {
        var showsFirst = true;
        // The manager sets showsFirst to whether the last rank is reached, so with prizes left it
        // becomes false and the second text shows; without the track it stays true.
        if (Track is { FriendsReferralAbTestIsEnabled: true } track)
            track.GetCurrentInviteRewardCap(out showsFirst);
        description.SetActive(showsFirst);
        secondDescription.SetActive(!showsFirst);
    }
}
