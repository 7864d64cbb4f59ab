/*
 * Supplies the screens about friends for the screen samples, each with the server data it needs.
 * Popups get theirs from a callback that delivers fake messages, while the share sheet is opened
 * by its own method.
 */
using Gridora.Connection;
using Gridora.Platform;
using Gridora.Social;
using Gridora.Tests.Ui;

namespace Gridora.Tests.Player;

sealed class FriendsSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Popup<UISocialPopup>(_ => SendFriends()),
        ScreenSample.Popup<UIFriendsReferralPopup>(popup =>
        {
            // Two points put the friends track partly on its way, so its progress shows.
            FakeServer.Send<GetFriendsTrackMessage>(new() { FriendsTrackResponse = new() { Response = new() { TrackState = new() { Points = 2 } } } });
            SendFriends();
        }),
        ScreenSample.Popup<UIFriendsReferralPopup>(popup =>
        {
            // An empty list gives the state without friends. The suffix keeps this sample's name
            // apart from the previous one, which shows the same popup.
            FakeFriends.SendList();
            popup.infoButton.OnClickInvoke();
        }, "-none"),
        new(nameof(UIShareSheetPopup), () => UIShareSheetPopup.Share("https://play.gridora.example/invite", "Come and play!", _ => { })),
    ];

    static void SendFriends()
    {
        FakeFriends.SendList("Marisol", "Bakari", "Wren");
        FakeFriends.SendRecord("Marisol", level: 30, yards: 48_200);
        FakeFriends.SendRecord("Bakari", level: 29, yards: 150_000);
        FakeFriends.SendRecord("Wren", level: 12, yards: 9840);
    }
}
