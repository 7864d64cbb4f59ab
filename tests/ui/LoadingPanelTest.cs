/*
 * Tests the loading panel: how long it stays, when it calls back, and what it blocks. The
 * constructor builds a minimal panel by hand, and the tests turn loading on and off while stepping
 * the host through known amounts of time. The last two tests use panels built by the UI helpers
 * instead.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Settings;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class LoadingPanelTest : UiTest
{
    readonly UILoadingPanel loading;
    readonly Node panel;
    /// <summary>
    /// Counts callbacks, so a second call would be noticed as well.
    /// </summary>
    int ended;

    public LoadingPanelTest()
    {
        var node = World.Find<CanvasData>()!.elementsContainer.At(0, 0, 100, 100);
        panel = node.At(0, 0, 100, 100);
        // The component sits on the panel's parent, so hiding the panel does not deactivate the
        // component that controls it.
        loading = node.Add<UILoadingPanel>(made => (made.panel, made.loadingSpinner) = (panel, panel.At(0, 0, 50, 50)));
    }

    [Fact]
    public void It_stays_visible_for_a_minimum_time()
    {
        loading.EnableLoading(true, callback: () => ended++);
        Host.Step(0.1f);
        // Loading ends after 0.1 seconds, but the panel is still there at 0.3 and gone by 0.6. The
        // callback waits for the panel to disappear.
        loading.EnableLoading(false);
        Host.Step(0.2f);
        Assert.Equal((true, 0), (panel.ActiveSelf, ended));
        Host.Steps(3, 0.1f);
        Assert.Equal((false, 1, false), (panel.ActiveSelf, ended, loading.IsLoading));
    }

    [Fact]
    public void It_times_out_if_loading_never_ends()
    {
        loading.maxLoadTime = 5;
        loading.EnableLoading(true, callback: () => ended++);
        // 4.8 seconds is just short of the limit of 5; the next five steps reach 5.3. Loading is
        // never switched off here, so only the limit can end it.
        Host.Steps(48, 0.1f);
        Assert.Equal(0, ended);
        Host.Steps(5, 0.1f);
        Assert.Equal((1, false), (ended, panel.ActiveSelf));
    }

    [Fact]
    public void The_back_key_is_ignored_while_loading()
    {
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPopup<UISettingsPopup>();
        loading.EnableLoading(true);
        // The first press leaves the popup open. Once loading is off, the next press closes it,
        // with no steps in between to wait out the minimum time.
        Host.Back();
        Assert.IsType<UISettingsPopup>(UIWrapper.CurrentPopup);
        loading.EnableLoading(false);
        Host.Back();
        Assert.Null(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void An_inactive_panel_calls_back_immediately()
    {
        // The callback has to come from within the call, because the test runs no steps
        // afterwards.
        loading.Node.SetActive(false);
        loading.EnableLoading(true, callback: () => ended++);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void The_ball_variant_shows_its_caption()
    {
        var built = panel.Parent!.Loading();
        built.EnableLoading(true, UILoadingPanel.LoadingType.BALL_ANIMATION);
        Assert.Equal((true, false), (built.ballConnecting!.Node.Active, built.loadingSpinner!.Active));
        Assert.StartsWith("Connecting", built.ballConnecting.Text);
    }

    [Fact]
    public void A_picture_with_a_spinner_appears_when_the_spinner_has_ended()
    {
        var picture = panel.Parent!.TeamPic(0, 0, 100).picture;
        picture.AddSpinner();
        picture.Wait();
        picture.Show(new Gridora.Ui.Look.EmptyCrest(), atOnce: false);
        // After 0.2 seconds the new picture is still transparent behind the spinner, although it
        // was supplied at once. Half a second later they have changed places.
        Host.Steps(2, 0.1f);
        Assert.Equal((0, true), (picture.group.Alpha, picture.loadingPanel!.loadingSpinner!.Active));
        Host.Steps(5, 0.1f);
        Assert.Equal((1, false), (picture.group.Alpha, picture.loadingPanel.loadingSpinner.Active));
    }
}
