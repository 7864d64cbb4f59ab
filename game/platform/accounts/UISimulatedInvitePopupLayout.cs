/*
 * Builds the invite popup inside the shared dialog frame and hands its parts to the popup. Title
 * and message start empty because Setup supplies them.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

sealed class UISimulatedInvitePopupLayout : ScreenLayout<UISimulatedInvitePopup>
{
    protected override void Build(Node root, UISimulatedInvitePopup popup)
    {
        var panel = popup.BuildFrame(root, "", 1130);
        popup.message = panel.Label("", Styles.Body.Sized(38), 44, 210, 928, 60, Palette.SecondText);
        // One row per possible friend, since the popup indexes rows by friend. The last starts at
        // 292 + 4 * 106 = 716 and ends at 814, above the send button at 846.
        for (var i = 0; i < UISimulatedInvitePopup.MaxFriends; i++)
        {
            var row = panel.Plate(Parts.RowGround(i), 28, 292 + i * 106, 960, 98, "Friend");
            row.Icon("friends", Palette.SecondText, 28, 25, 48);
            popup.rows.Add(new() { root = row, name = row.Label("", Styles.Line.Sized(40), 100, 29, 640), toggle = row.Switch(786, 14).CoversRow(row) });
        }

        popup.nobodyLeft = panel.Label("simulated_invite_nobody", Styles.Body.Sized(40).Centred(), 68, 500, 880, 110, Palette.QuietText).Node;
        popup.sendButton = panel.Button(ButtonKind.Go, "simulated_invite_send", 28, 846, 960, 112, "send");
    }
}
