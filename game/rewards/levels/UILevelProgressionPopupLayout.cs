/*
 * Builds the level-up popup on a shared RewardFrame and stores its parts in the popup's fields,
 * which Setup fills for each level-up.
 */
using Gridora.Engine;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UILevelProgressionPopupLayout : ScreenLayout<UILevelProgressionPopup>
{
    /// <summary>
    /// Setup also resizes the frame to this height whenever there are rewards.
    /// </summary>
    public const float Height = 800;

    protected override void Build(Node root, UILevelProgressionPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, Height, emblemSize: 500, "level_up_continue");
        // Level 1 only fills the place until Setup sets the real star.
        popup.currentLevel = popup.frame.emblem.Show(new LevelStar(1));
        var panel = popup.frame.panel;
        popup.infoButton = popup.frame.close.Node.Parent!.IconButton(ButtonKind.Quiet, "info", PopupFrame.Width - 22 - 96, 22);
        popup.rewards = panel.Tiles(2, 144, 456, 430, pins: 3);
        root.PointingAt(popup.frame.button.Node, TutorialStepName.LevelUp);
    }
}
