/*
 * Checks small UI helpers and a few manager calls, each in isolation. Layout and component tests
 * build just the parts they need on one empty node, 1080 by 500, placed in the canvas by the
 * constructor. The others go through the managers or UIWrapper and look at the resulting screens
 * or events. xUnit creates a new instance for each test, so the node is not shared between them.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Ui;

/// <summary>Small operations that features rely on.</summary>
public class HelpersTest : UiTest
{
    readonly Node page;

    public HelpersTest() => page = World.Find<CanvasData>()!.elementsContainer.At(0, 0, 1080, 500);

    [Fact]
    public void An_infinite_inset_keeps_that_side()
    {
        var rect = page.Fill(10, 0, 20, 0).Rect;
        // Infinity marks a side to leave alone, so left keeps the 10 given to Fill while the other
        // three are replaced. OffsetMax stores right and top negated: 4 and 1 become (-4, -1).
        rect.SetRectTransform(top: 1, bottom: 2, left: float.PositiveInfinity, right: 4);
        Assert.Equal((new Vector2(10, 2), new Vector2(-4, -1)), (rect.OffsetMin, rect.OffsetMax));
    }

    /// <summary>
    /// An unescaped ampersand would end the text parameter and cut the message short after "a".
    /// </summary>
    [Fact]
    public void A_shared_message_is_escaped() => Assert.EndsWith("text=a%26b", WhatsappUtils.GetAddress("a&b"));

    [Fact]
    public void Only_the_first_click_without_a_listener_is_held()
    {
        var button = page.Clickable();
        var sound = page.Add<ClickSound>(made => made.button = button.Button);
        button.OnClickInvoke();
        // The volume changes between the clicks to tell them apart. The late subscriber receives
        // one event with volume 1, so the first click was held and the second dropped.
        sound.SoundVolume = 0.5f;
        button.OnClickInvoke();
        var heard = new List<(string, float)>();
        VXEventDispatcher.Get().Subscribe<string, float>(ClickSound.Event.OnButtonClick, (name, volume) => heard.Add((name, volume)));
        Assert.Equal([("sfx_button", 1)], heard);
    }

    [Fact]
    public void A_bars_overlays_cover_its_two_parts()
    {
        var bar = page.Bar(ProgressBar.Season, 0, 0, 400, 40).AddOverlays();
        bar.FillValue = 0.25f;
        // The two overlays split the bar at its fill: 0.25 for the foreground and the remaining
        // 0.75 for the background.
        Assert.Equal([0.25f, 0.75f], new[] { bar.foregroundOverlay!, bar.backgroundOverlay! }.Select(image => ((ProgressBar)image.Sprite!.Picture).Share));
    }

    [Fact]
    public void A_button_without_a_plate_turns_grey()
    {
        var image = page.Show(new Ball(0));
        var button = page.Clickable();
        // The handler is assigned by hand, with the image as its only object. The button and the
        // interaction container share it, so the container can clear the grey that the button set.
        button.uiGrayScaleHandler = page.Add<UIGrayScale>(grey => grey.objects = [image]);
        button.SetButtonGrayScale(true);
        Assert.NotNull(image.Material);
        page.Add<UIExtendedButtonInteractionContainer>(made => (made.button, made.grayScale) = (button.Button, button.uiGrayScaleHandler)).SetInteraction(true);
        Assert.Null(image.Material);
    }

    /// <summary>
    /// Order counts in this comparison: energy comes first, then hard currency.
    /// </summary>
    [Fact]
    public void Every_login_reward_is_a_wallet_product() => Assert.Equal(
        [Product.Energy, Product.HardCurrency],
        ConfigurationManager.Handler<FacebookLoginRewardsReader>().GetFacebookLoginRewardsData().Select(reward => reward.ProductId.ConvertToProduct()));

    [Fact]
    public void A_safe_area_override_replaces_only_its_own_margin()
    {
        var rect = page.Fill(10, 0, 0, 5).Rect;
        // The override takes the place of the margin of 5 and is not added to it, giving -150 and
        // not -155. The left margin of 10 is untouched.
        NotchAdapter.Adapt(rect, topOverride: 150);
        Assert.Equal((new Vector2(10, 0), new Vector2(0, -150)), (rect.OffsetMin, rect.OffsetMax));
    }

    [Fact]
    public void A_tabs_selection_has_the_shape_for_its_place()
    {
        // Each tab gets three child shapes named after the field they are assigned to, so the
        // shape left active can be identified by name.
        List<UITab> tabs = [.. Enumerable.Range(0, 3).Select(_ => page.Fill().Add<UITab>(tab =>
            (tab.selectedRight, tab.selectedMiddle, tab.selectedLeft) = (tab.Node.Child("right"), tab.Node.Child("middle"), tab.Node.Child("left"))))];
        page.Add<UITabSections>(group => group.tabs = tabs).SetInitialSelection(0);
        // The shape follows from a tab's place, not from being selected: only tab 0 is selected,
        // yet all three have one. Single throws if a tab has no active shape or several.
        Assert.Equal(["right", "middle", "left"], tabs.Select(tab => tab.Node.Children.Single(shape => shape.ActiveSelf).Name));
    }

    [Fact]
    public void A_screen_that_stays_active_runs_its_updates_and_particles_only_while_shown()
    {
        var overlay = UIManager.Instance!.Get<BusyOverlay>()!;
        var (ball, sparks) = (overlay.Node.Below<SearchingBall>()!, overlay.Node.Below<Particles>()!);
        Host.Steps(2);
        Assert.False(sparks.IsPlaying);
        // The second round proves that hiding leaves the ball and the particles able to start
        // again. No step runs between Hide and its check, so both have to stop at once.
        for (var showing = 0; showing < 2; showing++)
        {
            UIWrapper.Show<BusyOverlay>();
            Host.Steps(2);
            Assert.Equal((true, true, 101), (ball.Enabled, sparks.IsPlaying, sparks.Order));
            UIWrapper.Hide<BusyOverlay>();
            Assert.Equal((false, false), (ball.Enabled, sparks.IsPlaying));
        }
    }

    [Fact]
    public void Both_guest_popups_describe_their_rewards()
    {
        UIWrapper.OpenPopup<UIGuestConfirmationPopup>();
        UIWrapper.OpenPopup<UIGuestIncentivePopup>();
        // Both popups have to stay open, because only active popups are searched. The expected
        // four descriptions are counted across the two.
        var places = UIWrapper.PopupSystem!.ActivePopups.SelectMany(popup => popup.Node.AllBelow<LoginRewards>()).SelectMany(rewards => rewards.places);
        Assert.Equal(4, places.Count(place => place.description?.Text.Length > 0));
    }

    [Fact]
    public void A_plain_node_reports_its_click()
    {
        var clicks = 0;
        VXEventDispatcher.Get().Subscribe(ClickSoundLegacy.Event.OnButtonClick, () => clicks++);
        // The node has no button component: the graphic gives the tap something to hit without
        // drawing, and the high order of its own canvas puts it in front.
        page.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, 1000));
        page.Add<NonDrawingGraphic>();
        page.Add<ClickSoundLegacy>();
        Host.Step();
        Host.Tap(page);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Hiding_a_screen_creates_it()
    {
        // TryGet only looks, so null shows that the popup does not exist yet. Hide then returns an
        // instance, created but inactive.
        Assert.Null(UIManager.Instance!.TryGet<UIQuitPopup>());
        Assert.False(UIWrapper.Hide<UIQuitPopup>()!.IsActive);
    }

    [Fact]
    public void Asking_for_the_status_of_a_join_request_is_announced()
    {
        var (teams, asked) = (Managers.Get<TeamsManager>()!, "");
        // Appending the id instead of assigning it would expose a repeated announcement as
        // "heronsherons".
        teams.OnJoinRequestStatusRequested += id => asked += id;
        teams.RequestTeamApplicationStatus("herons");
        Assert.Equal("herons", asked);
    }
}
