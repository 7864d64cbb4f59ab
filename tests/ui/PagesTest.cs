using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class PagesTest : UiTest
{
    static UIManager Manager => UIManager.Instance!;

    static string Current => UIWrapper.CurrentPage!.GetType().Name;

    [Fact]
    public void Of_pages_asked_for_while_one_leaves_only_the_last_comes()
    {
        Manager.Show<PageA>(true);
        Host.Steps(30);
        Manager.Show<PageB>(true);
        Host.Steps(10);
        Manager.Show<PageC>(true);
        Assert.Equal("PageA", Current);
        Host.Steps(60);
        Assert.Equal("PageC", Current);
        Assert.False(Manager.TryGet<PageB>()!.IsActive);
        Assert.False(Manager.TryGet<PageA>()!.IsActive);
    }

    [Fact]
    public void A_page_called_back_while_it_leaves_stays_in_view()
    {
        Manager.Show<PageA>(true);
        Host.Steps(30);
        Manager.Show<PageB>(true);
        Manager.Show<PageA>(true);
        Host.Steps(90);
        Assert.Equal("PageA", Current);
        Assert.True(Manager.Get<PageA>()!.IsActive);
    }

    [Fact]
    public void The_way_back_leads_through_the_pages_and_ends_at_home()
    {
        UIWrapper.OpenPage<LoginLikePage>();
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPage<PageA>();
        Host.Steps(2);
        // Its page leaves slowly, so the facade is told when the other one is there.
        Manager.Show<UIMainPage>(false);
        Host.Steps(70);
        UIWrapper.OpenLastPage();
        UIWrapper.OpenLastPage();
        Host.Steps(70);
        Assert.Equal(nameof(UIMainPage), Current);
    }

    [Fact]
    public void Who_listens_hears_of_a_change_of_pages_in_its_order()
    {
        UIWrapper.OpenPage<LoginLikePage>();
        var heard = new List<string>();
        UIWrapper.OnMainPageShown += () => heard.Add("home shown");
        UIWrapper.OnMainPageHidden += () => heard.Add("home hidden");
        UIWrapper.OnPageShown += page => heard.Add($"+{page.GetType().Name}");
        UIWrapper.OnPageHidden += page => heard.Add($"-{page.GetType().Name}");
        UIWrapper.OnPageRefresh += page => heard.Add($"={page.GetType().Name}");
        GameState.OnGameStateStart += state => heard.Add(state.GetType().Name);

        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPage<UIMainPage>(forceRefresh: false);
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPage<LoginLikePage>();
        Assert.Equal(
            [
                "-LoginLikePage", "home shown", "+UIMainPage", "MenuState", "=UIMainPage",
                "home hidden", "-UIMainPage", "+LoginLikePage", "LoginState",
            ],
            heard);
    }

    [Fact]
    public void A_page_comes_from_the_side_of_its_footer_button_or_from_below()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Assert.Same(Motions.PageFromBottom, WayOf<LoginLikePage>());
        UIWrapper.Footer!.uiFooterButtonBaseList.Add(UIWrapper.Footer.Node.Child("last").Add<LastButton>(last =>
        {
            last.button = last.Node.Add<UIExtendedButton>();
            last.text = last.Node.Child("text").Write("", Styles.Label);
            last.glow = last.Node.Child("glow");
        }));
        Assert.Same(Motions.PageFromLeft, WayOf<UIMainPage>());
        Assert.Same(Motions.PageFromRight, WayOf<LoginLikePage>());

        static Clip? WayOf<T>() where T : UIPage
        {
            UIWrapper.OpenPage<T>();
            return UIWrapper.CurrentPage!.Animation!.Clip;
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_first_page_is_there_at_once_and_others_slide_in_unless_the_player_wants_less_movement(bool wantsLess)
    {
        Device.ReducedMotion = wantsLess;
        UIWrapper.OpenPage<UIMainPage>();
        Host.Step();
        Assert.Equal(1, UIWrapper.CurrentPage!.Node.Get<Group>()!.Alpha);
        UIWrapper.OpenPage<LoginLikePage>();
        Host.Steps(3);
        var page = UIWrapper.CurrentPage!.Node;
        Assert.InRange(page.Get<Group>()!.Alpha, 0.01f, 0.99f);
        Assert.Equal(!wantsLess, page.Find("Column")!.Rect.Position != default);
    }

    [Fact]
    public void Header_and_footer_stand_on_the_pages_that_have_them()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Assert.True(UIWrapper.Header!.IsActive && UIWrapper.Footer!.IsActive);
        UIWrapper.OpenPage<LoginLikePage>();
        Assert.False(UIWrapper.Header!.IsActive || UIWrapper.Footer!.IsActive);
        UIWrapper.OpenPage<UIMainPage>();
        Assert.True(UIWrapper.Header!.IsActive && UIWrapper.Footer!.IsActive);
    }
}
