/*
 * Drives the popup functions of UIWrapper above the home page and checks stacking, queueing,
 * input, events, the backdrop and alerts. UiTest starts the UI before the constructor here opens
 * the home page, so each test begins with a page and no popup. PopupP, PopupQ and PopupR do not
 * open until their IsReady is set. A test therefore picks between stacking and queueing by calling
 * Ready before or after OpenPopup. Host.Steps advances frames so that animations are over before a
 * tap or a measurement.
 */
using System.Numerics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Settings;
using Gridora.Tests.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Ui;

public class PopupsTest : UiTest
{
    static UIManager Manager => UIManager.Instance!;

    public PopupsTest()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(20);
    }

    /// <summary>
    /// Takes nullable elements so that results of Manager.Get can be passed straight in. A popup
    /// that was not found fails here with a null reference, not later in an assertion.
    /// </summary>
    static void Ready(params WaitingPopup?[] popups)
    {
        foreach (var popup in popups)
            popup!.IsReady = true;
    }

    [Fact]
    public void Popups_stack_and_are_renumbered_when_one_closes()
    {
        Ready(Manager.Get<PopupP>(), Manager.Get<PopupQ>(), Manager.Get<PopupR>());
        UIWrapper.OpenPopup<PopupP>();
        UIWrapper.OpenPopup<PopupQ>();
        UIWrapper.OpenPopup<PopupR>();
        Assert.Equal((131, 132, 133), (Manager.Get<PopupP>()!.Offset, Manager.Get<PopupQ>()!.Offset, Manager.Get<PopupR>()!.Offset));
        UIWrapper.ClosePopup<PopupQ>();
        // Closing the one in the middle moves both others: P goes from 131 to 130 and R from 133
        // to 131, so they are adjacent again with R on top.
        Assert.Equal((130, 131), (Manager.Get<PopupP>()!.Offset, Manager.Get<PopupR>()!.Offset));
        Assert.IsType<PopupR>(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void Queued_popups_open_one_at_a_time_by_priority()
    {
        UIWrapper.OpenPopup<PopupP>();
        UIWrapper.OpenPopup<PopupQ>();
        UIWrapper.OpenPopup<PopupR>();
        // R is requested twice while it waits, but must be shown only once.
        UIWrapper.OpenPopup<PopupR>();
        Assert.Null(UIWrapper.CurrentPopup);
        var shown = new List<UIPopup?>();
        UIWrapper.OnPopupShown += shown.Add;

        Ready(Manager.Get<PopupP>(), Manager.Get<PopupQ>(), Manager.Get<PopupR>());
        // Four rounds for three popups, so a second entry for R would appear as a fourth item. Q
        // and R share priority 5 and R, requested later, comes first; P with priority 1 is last.
        for (var i = 0; i < 4; i++)
            World.Find<GridoraUIRoot>()!.OnChangeDetected();
        Assert.Equal([Manager.Get<PopupR>(), Manager.Get<PopupQ>(), Manager.Get<PopupP>()], shown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_queued_popup_that_is_opened_directly_does_not_open_twice(bool queueIsServed)
    {
        UIWrapper.OpenPopup<PopupP>();
        Ready(Manager.Get<PopupP>());
        // The first request is still waiting when this one opens P directly. If its entry stayed
        // in the queue, it could open P again, either while P is open (the queue is served below)
        // or after P has closed.
        UIWrapper.OpenPopup<PopupP>();
        if (queueIsServed)
            World.Find<GridoraUIRoot>()!.OnChangeDetected();
        Assert.Equal(1, UIWrapper.GetNumberOfActivePopups());
        UIWrapper.ClosePopup<PopupP>();
        // Gives a leftover entry a few frames in which it would reopen the popup.
        Host.Steps(5);
        Assert.Equal(0, UIWrapper.GetNumberOfActivePopups());
    }

    [Fact]
    public void The_back_key_closes_the_popup_on_top_and_then_asks_whether_to_quit()
    {
        Ready(Manager.Get<PopupP>(), Manager.Get<PopupQ>());
        UIWrapper.OpenPopup<PopupP>();
        UIWrapper.OpenPopup<PopupQ>();
        Host.Back();
        Assert.IsType<PopupP>(UIWrapper.CurrentPopup);
        Host.Back();
        Assert.Null(UIWrapper.CurrentPopup);
        // No popup is left, so this press opens the quit popup. The next one only dismisses it,
        // which must not count as a confirmation.
        Host.Back();
        Assert.IsType<UIQuitPopup>(UIWrapper.CurrentPopup);
        Host.Back();
        Assert.Null(UIWrapper.CurrentPopup);
        Host.Steps(2);
        Assert.False(Gridora.Engine.App.IsQuitting);
        Host.Back();
        // The popup has to finish opening before its button can be tapped.
        Host.Steps(20);
        Host.Tap(Manager.Get<UIQuitPopup>()!.confirmButton.Node);
        Host.Steps(2);
        Assert.True(Gridora.Engine.App.IsQuitting);
    }

    [Fact]
    public void A_popup_that_has_to_wait_gets_its_latest_data_when_it_opens()
    {
        var setUps = new List<(string, bool)>();
        // Neither callback may run yet, because P is not ready. Each records its name and whether
        // the popup was active when it ran, so the final list shows that the second request
        // replaced the first and that set-up happens after activation.
        UIWrapper.OpenPopup<PopupP>(popup => setUps.Add(("first", popup.IsActive)));
        UIWrapper.OpenPopup<PopupP>(popup => setUps.Add(("second", popup.IsActive)));
        Assert.Empty(setUps);

        Manager.Get<PopupP>()!.IsReady = true;
        // Setting IsReady opens nothing by itself. Opening and popping another popup makes the
        // queue get served, and P then follows without a frame in between.
        UIWrapper.OpenPopup<UIQuitPopup>();
        UIWrapper.PopPopup();
        Assert.IsType<PopupP>(UIWrapper.CurrentPopup);
        Assert.Equal([("second", true)], setUps);
    }

    [Fact]
    public void Scheduled_maintenance_is_shown_with_its_time_when_no_other_popup_is_open()
    {
        FakeServer.Maintenance("2026-03-04T15:30:00", 45);
        Ready(Manager.Get<PopupP>());
        UIWrapper.OpenPopup<PopupP>();
        UIWrapper.OpenPopup<UIScheduledMaintenanceInfoPopup>();
        // Unlike Q on top of P, the maintenance popup does not stack: it waits until P is popped.
        Assert.IsType<PopupP>(UIWrapper.CurrentPopup);
        UIWrapper.PopPopup();
        Assert.Equal(
            "The servers will be down on 3/4/2026 at 3:30 PM for about 45 minutes.",
            Assert.IsType<UIScheduledMaintenanceInfoPopup>(UIWrapper.CurrentPopup).message.Text.Replace('\u202f', ' '));
    }

    [Fact]
    public void A_tap_on_the_close_button_or_outside_the_panel_closes_it_but_not_one_on_the_panel()
    {
        Ready(Manager.Get<PopupP>());
        var popup = Manager.Get<PopupP>()!;
        UIWrapper.OpenPopup<PopupP>();
        Host.Steps(20);
        Host.Tap(popup.Node.Find("Panel")!);
        Assert.True(popup.IsCurrentlyOpen);
        Host.Tap(popup.closeButton!.Node);
        Assert.False(popup.IsActive);
        UIWrapper.OpenPopup<PopupP>();
        Host.Steps(20);
        // A point close to the screen's edge, halfway across, is outside the panel.
        Host.Tap(new Vector2(Screen.Pixels.X / 2, 10));
        Assert.False(popup.IsActive);
    }

    [Fact]
    public void A_popup_still_fades_in_after_a_long_frame()
    {
        UIWrapper.OpenPopup<UISettingsPopup>();
        var panel = UIWrapper.CurrentPopup!.Node.Find("Panel")!.Get<Group>()!;
        Host.Step();
        // One frame of 0.3 seconds must not use up the fade. Alpha may be at most 0.3 after it,
        // and the 15 normal steps below bring it to 1.
        Host.Step(0.3f);
        Assert.InRange(panel.Alpha, 0.05f, 0.3f);
        Host.Steps(15);
        Assert.Equal((1, false), (panel.Alpha, UIWrapper.CurrentPopup!.IsAnimating));
    }

    [Fact]
    public void Closing_all_popups_raises_one_event()
    {
        Ready(Manager.Get<PopupP>(), Manager.Get<PopupQ>());
        UIWrapper.OpenPopup<PopupP>();
        UIWrapper.OpenPopup<PopupQ>();
        var events = new List<string>();
        // Subscribed only after both popups are open. CloseAllPopups must not raise the event for
        // single popups, so "one" may not appear even once.
        UIWrapper.OnPopupHidden += _ => events.Add("one");
        UIWrapper.OnPopupsHidden += () => events.Add("all");
        UIWrapper.CloseAllPopups();
        Assert.Equal(["all"], events);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void The_reconnection_popup_stays_across_attempts_and_ends_with_an_error_or_a_forced_update()
    {
        var screens = ServiceImplementationHolder<IConnectionScreens>.Implementation!;
        screens.OpenWaitingForReconnectionPopup();
        var popup = (UIWaitingForReconnectionPopup)UIWrapper.CurrentPopup!;
        Action<UIPopup> fail = _ => Assert.Fail("It was closed between two attempts");
        // Turns any hiding of a popup between the two attempts into a failure, even if it were
        // opened again before the next assertion.
        UIWrapper.OnPopupHidden += fail;
        Managers.Get<ILoginFlowEvents>()!.ShowConnectionErrorUI!("generic_login_failed");
        Host.Steps(5, 0.1f);
        Assert.True(popup.errorText.Node.Active);
        // The new attempt starts half a second after the error (5 steps of 0.1). Three more
        // seconds pass, in which the popup must stay open and the error text must be gone.
        screens.OpenWaitingForReconnectionPopup();
        Host.Steps(30, 0.1f);
        Assert.Equal((true, false), (popup.IsActive, popup.errorText.Node.Active));

        // From here on closing is expected: an error with no new attempt after it must end the
        // popup.
        UIWrapper.OnPopupHidden -= fail;
        Managers.Get<ILoginFlowEvents>()!.ShowConnectionErrorUI!("generic_login_failed");
        Host.RunUntil(() => !popup.IsActive);

        screens.OpenWaitingForReconnectionPopup();
        screens.OpenHardUpdateGamePopup();
        // The forced update has taken the place of the reconnection popup, so the count is 1, and
        // the back key must not close it.
        Host.Back();
        Assert.Equal((1, true), (UIWrapper.GetNumberOfActivePopups(), UIWrapper.CurrentPopup is UIUpdateGamePopup));
    }

    [Fact]
    public void A_non_dismissible_message_ignores_the_back_key_and_taps()
    {
        var answers = 0;
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>();
        var popup = (UIGenericFeedbackPopup)UIWrapper.CurrentPopup!;
        popup.Setup("home_nothing_text", isDismissible: false, () => answers++);
        Host.Back();
        Host.Tap(new Vector2(Screen.Pixels.X / 2, 10));
        Assert.True(popup.IsCurrentlyOpen);
        // Calling Setup on the open popup replaces its earlier settings. The single answer at the
        // end comes from the last Back, so the ignored press and tap did not run the callback.
        popup.Setup("home_nothing_text", isDismissible: true, () => answers++);
        Host.Back();
        Assert.Equal((false, 1), (popup.IsActive, answers));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_backdrop_shows_the_page_that_opened_last(bool closePopups)
    {
        Manager.Get<LoginLikePage>()!.Node.Fill().Show(new Plate(SKColors.Red, 0));
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(20);
        // The home page is behind the popup at first, so there is little red. After the red page
        // opens, the value must be 100 to 140 of 255, whether or not the page change closed the
        // popup.
        Assert.InRange(BackdropRed(), 0, 60);
        UIWrapper.OpenPage<LoginLikePage>(closePopups);
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(60);
        // The middle of the screen is where the popup's panel is, which must not be in the snapshot.
        Assert.InRange(BackdropRed(), 100, 140);
        // A new window size must give a snapshot of that size that still shows the red page.
        Host.Resize(800, 600);
        Host.Steps(2);
        Assert.Equal((800, 600), (World.Find<PopupBackdrop>()!.page.Texture!.Width, World.Find<PopupBackdrop>()!.page.Texture!.Height));
        Assert.InRange(BackdropRed(), 100, 140);

        static int BackdropRed()
        {
            using var pixels = SKBitmap.FromImage(World.Find<PopupBackdrop>()!.page.Texture);
            return pixels.GetPixel(pixels.Width / 2, pixels.Height / 2).Red;
        }
    }

    [Theory]
    [InlineData("own", false)]
    [InlineData("overridden", true)]
    [InlineData("coarse", true)]
    [InlineData("nearest", false)]
    [InlineData("off", false)]
    public void The_backdrop_takes_its_blur_settings(string settings, bool isSoft)
    {
        var backdrop = World.Find<PopupBackdrop>()!;
        var page = Manager.Get<LoginLikePage>()!.Node;
        page.Fill().Show(new Plain(SKColors.Black));
        // White covers the left half and black the right, which leaves one hard vertical edge in
        // the middle for the blur to soften.
        page.Fill(right: Screen.Size.X / 2).Show(new Plain(SKColors.White));
        var sharp = new BlurData { Intensity = 0.01f, Desampling = 1, Reduction = 1 };
        (backdrop.overrideBlurData, backdrop.blurIsActive) = (settings == "overridden", settings != "off");
        // In the "overridden" case the popup's data is as sharp as in "own", so softness there can
        // only come from the backdrop's own data. "coarse" and "nearest" share a reduction of 60
        // and differ in the filter alone, which decides whether the edge is smoothed.
        Manager.Get<UIQuitPopup>()!.blurData = settings switch
        {
            "coarse" => sharp with { Reduction = 60 },
            "nearest" => sharp with { Reduction = 60, Filter = SKFilterMode.Nearest },
            "off" => null,
            _ => sharp,
        };
        UIWrapper.OpenPage<LoginLikePage>();
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(60);

        using var pixels = SKBitmap.FromImage(backdrop.page.Texture);
        int Red(float x) => pixels.GetPixel((int)(pixels.Width * x), pixels.Height / 2).Red;
        // At 0.51 the sample is just inside the black half and at 0.9 far from the edge. Only a
        // soft edge carries white across, making the first more than 5 levels brighter.
        Assert.Equal(isSoft, Red(0.51f) > Red(0.9f) + 5);
    }

    [Theory]
    [InlineData(false, "Outside")]
    [InlineData(true, "Bar")]
    public void A_popup_can_leave_the_header_usable(bool showHeader, string hit)
    {
        Manager.Get<UIQuitPopup>()!.raycastBlocker!.showHeader = showHeader;
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(20);
        // Two pixels from the edge where the header is. The pointer hits the header's bar if the
        // popup leaves it free, and the popup's outside area otherwise. The backdrop's canvas must
        // shrink to match.
        Host.Move(new Vector2(Screen.Pixels.X / 2, Screen.Pixels.Y - 2));
        Assert.Equal(hit, UIElementDetector.IsPointerOverUIElement(UIElementDetector.GetEventSystemRaycastResults()));
        Assert.Equal(showHeader, World.Find<PopupBackdrop>()!.canvas.Rect.Height < Screen.Size.Y);
    }

    [Fact]
    public void An_alert_reports_the_pressed_button_and_the_back_key_presses_the_first()
    {
        var answers = new List<string?>();
        NativeDispatcher.RegisterEvent(NativeAlertViewUtils.ButtonClicked, answers.Add);
        Utils.NativeAlertView.OpenAlertView("Title", "Text", "No", ["Yes|please"]);
        Host.Steps(20);
        // Index 0 is "No", so index 1 is the extra button. Its label contains a "|" and must reach
        // the listener in one piece.
        Host.Tap(((UIAlertPopup)UIWrapper.CurrentPopup!).buttons[1].Node);
        Utils.NativeAlertView.OpenAlertView("Title", "Text", "No");
        Host.Back();
        Assert.Equal(["Yes|please", "No"], answers);
        Assert.Null(UIWrapper.CurrentPopup);
    }
}
