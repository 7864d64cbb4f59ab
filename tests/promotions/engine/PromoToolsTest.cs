/*
 * Drives the two sample pages as a player would, with taps, drags and clock jumps, and checks what
 * they show. Open brings a page up and waits until it has settled; after that the tests read the
 * page's public fields and the shared engine's offers.
 */
using System.Numerics;
using Gridora.Promotions;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Promotions;

public class PromoToolsTest : UiTest
{
    [Fact]
    public void The_table_pages_by_timer_and_arrows_closes_and_reopens_with_an_unseen_offer()
    {
        var table = Open<PromoTablePage>().table;
        // Sums up the table as the visible title followed by its dots from left to right, "o" for
        // the wide selected one. "Second.o." is thus the second of three offers. Even After(0)
        // runs 60 steps, which lets a tap take effect.
        string After(double seconds)
        {
            Host.Platform.Advance(seconds);
            Host.Steps(60);
            var dots = table.DotsPanel!.Children.Where(dot => dot.Active).OrderBy(dot => dot.Rect.LocalPosition.X).Select(dot => dot.Rect.Width > 24 ? 'o' : '.');
            return string.Concat(table.Node.AllBelow<LocalizedTextComponent>().Select(title => title.baseTag)) + string.Concat(dots);
        }

        Assert.Equal("Firsto..", After(0));
        Assert.Equal("Second.o.", After(4));
        Host.Tap(table.Node.Below<PromoSetComponent>()!.Node.Find("ExitButton")!);
        // Closed, with 6 of the 10 seconds of cooldown gone. Four more reopen the table at Third,
        // the one offer not shown yet; from there Next wraps round to First.
        Assert.Equal(("", false), (After(6), table.NextOfferArrow!.Active));
        Assert.Equal("Third..o", After(4));
        Host.Tap(table.NextOfferArrow);
        Assert.Equal("Firsto..", After(0));
        Host.Tap(table.PreviousOfferArrow!);
        Assert.Equal("Third..o", After(0));

        // Killing First takes its dot away, so Third is now the second of two.
        PromoSystem.Instance.Offers[0].OnActionSuccess(false, false, kill: true, null);
        Assert.Equal("Third.o", After(0));
    }

    [Fact]
    public void The_simulator_posts_events_moves_the_clock_and_resets()
    {
        var view = Open<PromoSimulatorPage>().view;
        static string States() => string.Join(' ', PromoSystem.Instance.Offers.Select(offer => offer.OfferState));
        Assert.Equal(["SESSION_STARTED", "WELCOME_OVER", "BOUGHT", "MATCH_ON", "MATCH_OFF"], view.events.Options);
        // WELCOME_OVER gets a box of its own as the one event that links two offers: Welcome
        // publishes it and SecondChance waits for it.
        Assert.Equal(["Welcome", "SecondChance", "Always", "Weekends", "WELCOME_OVER"], view.area.moved.Children.Select(box => box.Name));

        Host.Tap(view.postButton.Node);
        Assert.Equal("Active WaitStartTrigger Active NotStarted", States());
        // The tap lands near the slider's left end, at a time beyond Welcome's 3 days but short of
        // the 7 days before Weekends may begin.
        Host.Tap(view.timeSlider.Rect.ToScreen(new Vector2(-0.42f * view.timeSlider.Rect.Width, 0)));
        Host.Steps(20);
        Assert.Equal("WaitWakeUpTrigger Active Active NotStarted", States());
        Host.Tap(view.resetButton.Node);
        Host.Steps(2);
        Assert.Equal("WaitStartTrigger WaitStartTrigger Active NotStarted", States());

        var box = view.area.moved.Children[2];
        var before = box.Rect.ScreenCentre;
        Host.Drag(before, before - new Vector2(0, 100));
        // The box may trail the pointer's 100 units by up to 20.
        Assert.InRange(before.Y - box.Rect.ScreenCentre.Y, 80, 101);
    }

    T Open<T>() where T : UIPage
    {
        UIWrapper.OpenPage<T>();
        // Waits for the opening animation to finish, since positions read or tapped during it
        // would still be moving.
        Host.RunUntil(() => UIWrapper.CurrentPage is T { IsAnimating: false });
        Host.Steps(20);
        return (T)UIWrapper.CurrentPage!;
    }
}
