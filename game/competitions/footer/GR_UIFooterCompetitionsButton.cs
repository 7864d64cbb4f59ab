using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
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
        if (Managers.Get<GR_TutorialManager>() is { IsAcademyHoldingPlayer: true } || SlotsManager.InterceptsNavigation())
            return;
        SetBadge(0);
        MatchScreens.OpenLeagues();
    }

    void OnPageShown(UIPage page) => Show(button.Interactable && IsThisPageYours(page));
}
