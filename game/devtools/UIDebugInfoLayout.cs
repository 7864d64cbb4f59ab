/*
 * Builds the overlay's panel and hands its five labels to the UIDebugInfo fields, which that class
 * writes to without null checks.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.DevTools;

sealed class UIDebugInfoLayout : ScreenLayout<UIDebugInfo>
{
    protected override void Build(Node root, UIDebugInfo info)
    {
        var panel = root.Column().Plate(new Well(20) { Colour = Palette.Night.Fade(0.85f) }, 16, 164, 760, 224, "Panel");
        // The offset grows by 40 per line from 16, so index 4 lands at 176.
        LocalizedRichText Line(int index, string name) => panel.Label("", Styles.Small, 20, 16 + index * 40, 720, colour: Palette.Green.Light, name: name);
        (info.buildNumber, info.userId, info.teamId) = (Line(0, "Build"), Line(1, "User"), Line(2, "Team"));
        (info.matchId, info.actionId) = (Line(3, "Match"), Line(4, "Action"));
        (info.matchId.Text, info.actionId.Text) = ("matchId: -", "actionId: -");
        // Added last, when the labels that the target's handlers write to are already assigned.
        root.Add<DependantModuleContainer>(container => container.target = info);
    }
}
