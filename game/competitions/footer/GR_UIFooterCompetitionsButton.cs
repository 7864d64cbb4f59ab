using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Tutorial;

namespace Gridora.Competitions;

/// <summary>The footer button that opens the leagues. During the academy tutorial it works only in the spinning step.</summary>
public sealed class GR_UIFooterCompetitionsButton : GR_UIFooterButtonBase<UILeaguesPage>
{
    protected override void OnButtonClick()
    {
        if (Managers.Get<GR_TutorialManager>() is { IsAcademyHoldingPlayer: true } || SlotsManager.InterceptsNavigation())
            return;
        SetBadge(0);
        base.OnButtonClick();
    }
}
