/*
 * Builds the node trees of the academy's popups and stores the created controls in the popups'
 * public fields, which the popup classes use once they are created and shown. The three message
 * popups share TutorialPopupParts.Build and differ in picture and text ids. The reward popup
 * stands on a RewardFrame instead, and its button comes from that frame.
 */
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

sealed class UITrainingTutorialSlotIntroductionPopupLayout : ScreenLayout<UITrainingTutorialSlotIntroductionPopup>
{
    /// <summary>
    /// The message id is only a first value: the popup's OnShowStart replaces it with the one for
    /// the current training.
    /// </summary>
    protected override void Build(Node root, UITrainingTutorialSlotIntroductionPopup popup) => (_, popup.trainingTitle, popup.trainingMessage, popup.continueButton) =
        TutorialPopupParts.Build(root, popup, "training", "tutorial_academy_title", "training_tutorial_message1", "tutorial_lets_go");
}

sealed class UITrainingTutorialCompletePopupLayout : ScreenLayout<UITrainingTutorialCompletePopup>
{
    protected override void Build(Node root, UITrainingTutorialCompletePopup popup) => (_, popup.trainingTitle, popup.trainingMessage, popup.continueButton) =
        TutorialPopupParts.Build(root, popup, "trophy", "tutorial_academy_title", "tutorial_academy_completed", "menu_continue");
}

sealed class UITrainingTutorialWelcomePopupLayout : ScreenLayout<UITrainingTutorialWelcomePopup>
{
    protected override void Build(Node root, UITrainingTutorialWelcomePopup popup) => (_, popup.trainingTitle, popup.trainingMessage, popup.continueButton) =
        TutorialPopupParts.Build(root, popup, "cup", "tutorial_graduated_title", "tutorial_graduated_text", "tutorial_lets_go");
}

sealed class UITrainingTutorialRewardPopupLayout : ScreenLayout<UITrainingTutorialRewardPopup>
{
    protected override void Build(Node root, UITrainingTutorialRewardPopup popup)
    {
        popup.soundName = "sfx_reward";
        popup.frame = RewardFrame.Build(root, popup, 800, emblemSize: 300);
        popup.frame.emblem.Show(new EnamelPin("training"));
        popup.trainingTitle = popup.frame.panel.Label("tutorial_academy_title", Styles.Heading.Sized(64).Centred(), 130, 96, 756).Taking("$");
        // One tile is enough, because the popup shows a single entry, the experience.
        popup.tiles = popup.frame.panel.Tiles(1, 190, 456, 390, pins: 3);
    }
}
