/*
 * Supplies small pages, popups and an overlay that UI tests open instead of the game's own
 * screens. Each screen class is paired with a ScreenLayout subclass that builds its content: a
 * bare column for pages, a titled frame for popups. The screens themselves hold just the switches
 * and counters that tests set or read.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>A page that takes a second to close and counts its refreshes and back key presses.</summary>
abstract class SlowPage : UIPage
{
    protected SlowPage() => HideAnimationClip = Clip.Of("leaves", 1).Fade("", 1, 0);

    public int Refreshed { get; private set; }

    public int Backs { get; private set; }

    public override BaseState MacroState => new MenuState();

    public override void OnRefresh() => Refreshed++;

    public override void OnBackButton() => Backs++;
}

sealed class PageA : SlowPage;

sealed class PageB : SlowPage;

sealed class PageC : SlowPage;

sealed class LoginLikePage : UIPage
{
    public override BaseState MacroState => new LoginState();

    public override bool CanBeReturnedTo => false;

    public override bool HasHeader => false;

    public override bool HasFooter => false;
}

sealed class LastButton : GR_UIFooterButtonBase<LoginLikePage>;

/// <summary>
/// IsReady starts as false, so a request to open the popup waits. A test sets the flag to let it
/// open, but the queue must still be served afterwards.
/// </summary>
abstract class WaitingPopup(int priority) : UIPopup
{
    public bool IsReady { get; set; }

    public override int Priority => priority;

    public override bool CanBeTriggered => IsReady;
}

sealed class PopupP() : WaitingPopup(1);

/// <summary>
/// Has the same priority as PopupR, so that tests can check the order among equals.
/// </summary>
sealed class PopupQ() : WaitingPopup(5);

sealed class PopupR() : WaitingPopup(5);

/// <summary>Stays active while hidden, with a spinner and sparks that must not.</summary>
sealed class BusyOverlay : UISharedObject;

sealed class BusyOverlayLayout : ScreenLayout<BusyOverlay>
{
    protected override void Build(Node root, BusyOverlay overlay)
    {
        SearchingBall.Build(root, 0, 0, 100);
        root.Child("Sparks").Add<Particles>(sparks => (sparks.PlaysAtStart, sparks.Loop, sparks.Rate) = (true, true, 20));
        UIUpdateSync.AddTo(overlay);
        UIParticleSync.AddTo(overlay);
    }
}

abstract class PageLayout<T> : ScreenLayout<T> where T : UIPage, new()
{
    /// <summary>
    /// Adds no pictures, so a test can fill the page with colours of its own.
    /// </summary>
    protected override void Build(Node root, T page) => root.Column();
}

abstract class PopupLayout<T> : ScreenLayout<T> where T : UIPopup, new()
{
    protected override void Build(Node root, T popup) => popup.Frame(PopupFrame.Titled(root, "settings_title", 600));
}

sealed class PageALayout : PageLayout<PageA>;

sealed class PageBLayout : PageLayout<PageB>;

sealed class PageCLayout : PageLayout<PageC>;

sealed class LoginLikePageLayout : PageLayout<LoginLikePage>;

sealed class PopupPLayout : PopupLayout<PopupP>;

sealed class PopupQLayout : PopupLayout<PopupQ>;

sealed class PopupRLayout : PopupLayout<PopupR>;
