using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>Opens the home page. If that is already open, scrolls it to the top.</summary>
public sealed class GR_UIFooterMainMenuButton : GR_UIFooterButtonBase<UIMainPage>
{
    const float NearTop = 0.05f;

    public enum Event
    {
        /// <summary>Asks the home page to scroll to the top.</summary>
        OnScrollRequested,
    }

    protected override void OnButtonClick()
    {
        // On the play screen a spin, a minigame or the tutorial may have to end first.
        if (Managers.Get<GR_TutorialManager>() is { IsAcademyHoldingPlayer: true } || SlotsManager.InterceptsNavigation())
            return;
        if (UIWrapper.CurrentPage is UIMainPage home && Math.Abs(home.CurrentScrollerPosition - 1) > NearTop
            && Managers.Get<ITutorial>() is not { IsInProgress: true } && UIWrapper.CurrentPopup is null)
            VXEventDispatcher.Get().Invoke(Event.OnScrollRequested);
        base.OnButtonClick();
    }
}
