using Gridora.Core;
using Gridora.Home;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The footer button that opens the leagues. During the academy tutorial it works only in the spinning step.</summary>
public sealed class GR_UIFooterCompetitionsButton : UIFooterButtonBase
{
    public override bool IsThisPageYours(UIPage page) => page.MacroState is LeagueState;

    protected override void OnEnabled() => UIWrapper.OnPageShown += OnPageShown;

    protected override void OnDisabled() => UIWrapper.OnPageShown -= OnPageShown;

    protected override void OnButtonClick()
    {
        var tutorial = Managers.Get<GR_TutorialManager>();
        if (tutorial is { IsInProgress: true, IsAcademyEnabled: true } && !tutorial.IsStep(TutorialStepName.AcademySlotting)
            || Managers.Get<IPlayScreen>()?.KeepsPlayer() == true)
            return;
        SetBadge(0);
        MatchScreens.OpenLeagues();
    }

    void OnPageShown(UIPage page) => Show(button.Interactable && IsThisPageYours(page));
}
