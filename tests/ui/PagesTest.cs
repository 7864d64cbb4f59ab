/*
 * Tests page navigation: transitions, history, events, slide direction, and the header and footer.
 * Some tests call UIManager directly to overlap transitions, others use UIWrapper, which also
 * keeps the history and raises the page events. Stepping the host moves a transition on, so the
 * step counts decide whether a request arrives during one or after it.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class PagesTest : UiTest
{
    /// <summary>
    /// Read anew on each use, so no test holds on to a manager from an earlier UI.
    /// </summary>
    static UIManager Manager => UIManager.Instance!;

    static string Current => UIWrapper.CurrentPage!.GetType().Name;

    [Fact]
    public void Only_the_last_page_requested_during_a_transition_is_shown()
    {
        Manager.Show<PageA>(true);
        Host.Steps(30);
        Manager.Show<PageB>(true);
        // Ten steps are too few for PageA to close, so PageC is requested while PageB is still
        // waiting. PageC replaces it, and PageB must not stay active.
        Host.Steps(10);
        Manager.Show<PageC>(true);
        Assert.Equal("PageA", Current);
        Host.Steps(60);
        Assert.Equal("PageC", Current);
        Assert.False(Manager.TryGet<PageB>()!.IsActive);
        Assert.False(Manager.TryGet<PageA>()!.IsActive);
    }

    [Fact]
    public void A_page_reopened_while_it_is_closing_stays_visible()
    {
        Manager.Show<PageA>(true);
        Host.Steps(30);
        Manager.Show<PageB>(true);
        // No step runs between the two requests, so PageA is asked for again while it is on its
        // way out. The 90 steps would expose a late deactivation.
        Manager.Show<PageA>(true);
        Host.Steps(90);
        Assert.Equal("PageA", Current);
        Assert.True(Manager.Get<PageA>()!.IsActive);
    }

    [Fact]
    public void Going_back_follows_the_page_history_and_ends_at_the_home_page()
    {
        UIWrapper.OpenPage<LoginLikePage>();
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPage<PageA>();
        Host.Steps(2);
        // PageA closes slowly, so UIWrapper is only notified once the next page is shown.
        Manager.Show<UIMainPage>(false);
        Host.Steps(70);
        // Two steps back must end at the home page and not at the login page that was opened
        // first.
        UIWrapper.OpenLastPage();
        UIWrapper.OpenLastPage();
        Host.Steps(70);
        Assert.Equal(nameof(UIMainPage), Current);
    }

    [Fact]
    public void Page_change_events_are_raised_in_order()
    {
        // Opened before the handlers are attached, so its own opening adds nothing to the list.
        UIWrapper.OpenPage<LoginLikePage>();
        var events = new List<string>();
        UIWrapper.OnMainPageShown += () => events.Add("home shown");
        UIWrapper.OnMainPageHidden += () => events.Add("home hidden");
        UIWrapper.OnPageShown += page => events.Add($"+{page.GetType().Name}");
        UIWrapper.OnPageHidden += page => events.Add($"-{page.GetType().Name}");
        UIWrapper.OnPageRefresh += page => events.Add($"={page.GetType().Name}");
        GameState.OnGameStateStart += state => events.Add(state.GetType().Name);

        UIWrapper.OpenPage<UIMainPage>();
        // Reopening the current page without a refresh raises nothing; the next call, with the
        // default, adds only "=UIMainPage". The home events come before the general shown and
        // hidden events, and the game state changes last.
        UIWrapper.OpenPage<UIMainPage>(forceRefresh: false);
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPage<LoginLikePage>();
        Assert.Equal(
            [
                "-LoginLikePage", "home shown", "+UIMainPage", "MenuState", "=UIMainPage",
                "home hidden", "-UIMainPage", "+LoginLikePage", "LoginState",
            ],
            events);
    }

    [Fact]
    public void A_page_slides_in_from_the_side_of_its_footer_button_or_from_below()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Assert.Same(Motions.PageFromBottom, WayOf<LoginLikePage>());
        // Before this, the login page has no footer button and comes from below. The new button is
        // last in the list, so the main page now enters from the left and the login page from the
        // right.
        UIWrapper.Footer!.uiFooterButtonBaseList.Add(UIWrapper.Footer.Node.Child("last").Add<LastButton>(last =>
        {
            last.button = last.Node.Add<UIExtendedButton>();
            last.text = last.Node.Child("text").Write("", Styles.Label);
            last.glow = last.Node.Child("glow");
        }));
        Assert.Same(Motions.PageFromLeft, WayOf<UIMainPage>());
        Assert.Same(Motions.PageFromRight, WayOf<LoginLikePage>());

        // Reading the direction opens the page, so each call also sets the page from which the
        // next one starts.
        static Clip? WayOf<T>() where T : UIPage
        {
            UIWrapper.OpenPage<T>();
            return UIWrapper.CurrentPage!.Animation!.Clip;
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_first_page_appears_immediately_and_others_slide_in_unless_motion_is_reduced(bool wantsLess)
    {
        Device.ReducedMotion = wantsLess;
        UIWrapper.OpenPage<UIMainPage>();
        Host.Step();
        Assert.Equal(1, UIWrapper.CurrentPage!.Node.Get<Group>()!.Alpha);
        UIWrapper.OpenPage<LoginLikePage>();
        Host.Steps(3);
        var page = UIWrapper.CurrentPage!.Node;
        // Three steps in, the page is partly faded in with either setting. Reduced motion removes
        // only the movement, so the column is then already at its final position.
        Assert.InRange(page.Get<Group>()!.Alpha, 0.01f, 0.99f);
        Assert.Equal(!wantsLess, page.Find("Column")!.Rect.Position != default);
    }

    [Fact]
    public void Header_and_footer_are_shown_only_on_pages_that_have_them()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Assert.True(UIWrapper.Header!.IsActive && UIWrapper.Footer!.IsActive);
        // Passing through a page without header and footer shows that they are hidden there and
        // also return afterwards.
        UIWrapper.OpenPage<LoginLikePage>();
        Assert.False(UIWrapper.Header!.IsActive || UIWrapper.Footer!.IsActive);
        UIWrapper.OpenPage<UIMainPage>();
        Assert.True(UIWrapper.Header!.IsActive && UIWrapper.Footer!.IsActive);
    }
}
