/*
 * Lists the tutorial's page and popups as samples that can be opened outside a running tutorial,
 * with made-up team data or a chosen training supplied where a popup is given one.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Tests.Ui;
using Gridora.Tutorial;

namespace Gridora.Tests.Tutorial;

public sealed class TutorialSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UITutorialTeamSelectionPage>(),
        ScreenSample.Popup<UIWelcomePopup>(popup =>
        {
            popup.teamIcon.Setup(new Gridora.Player.TeamPicData("tutorialTeam"));
            popup.teamName.Setup(new Gridora.Player.TeamNameData("tutorialTeam", "Quarry Anvils"));
            popup.divisionText.GenericTextReplacement("IV");
            popup.teamLevelText.GenericTextReplacement("48");
        }),
        ScreenSample.Popup<UITutorialEndedPopup>(),
        Academy<UITrainingTutorialSlotIntroductionPopup>(),
        Academy<UITrainingTutorialCompletePopup>(),
        Academy<UITrainingTutorialRewardPopup>(),
        Academy<UITrainingTutorialWelcomePopup>(),
    ];

    static ScreenSample Academy<T>() where T : Gridora.Ui.UIPopup => new(typeof(T).Name, () =>
    {
        // The training id is set before the popup opens, so a current training is already in place
        // when the popup starts up.
        Managers.Get<TrainingManager>()!.SetCurrentTrainingTutorialMatchId(4);
        Gridora.Ui.UIWrapper.OpenPopup<T>();
    });
}
