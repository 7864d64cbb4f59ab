using Gridora.Connection;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tests.Player;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class HeaderTest : UiTest
{
    readonly UIHeaderExpBar bar;

    public HeaderTest()
    {
        UIWrapper.OpenPage<UIMainPage>();
        bar = UIWrapper.Header!.GetModule<UIHeaderExpBar>()!;
        Host.Steps(20);
    }

    [Fact]
    public void Overflowing_experience_fills_the_bar_once_and_continues_in_the_next_level()
    {
        var filled = 0;
        UIHeaderAnimationEvent.OnBarFilled += () => filled++;
        Assert.Equal(("LV 27", "50K/73K"), (bar.LevelTxt.Text.ToUpperInvariant(), bar.AmountTxt.Text));
        FakeServer.Send<WalletUpdateMessage>(new()
        {
            WalletUpdates = new()
            {
                ProfileUpdates = new() { Fields = { ["level"] = FakeServer.Number(28) } },
                Updates = { new Varnu.Lobby.WalletUpdates.Types.Update { ProductId = "xp", FinalAmount = 7_840 } },
            },
        });
        bar.AddQuantity(20_000, false);
        bar.AddQuantity(10_440, true);
        var fullest = 0f;
        for (var i = 0; i < 300; i++)
        {
            Host.Step();
            fullest = Math.Max(fullest, bar.barScript.FillValue);
        }

        Assert.Equal((1, 1f), (filled, fullest));
        Assert.Equal(("LV 28", "7840/78K"), (bar.LevelTxt.Text.ToUpperInvariant(), bar.AmountTxt.Text));
        Assert.Equal(0.1f, bar.barScript.FillValue, 0.01f);
    }

    [Fact]
    public void It_never_shows_more_than_the_player_has()
    {
        bar.AddQuantity(5_000, true);
        Assert.Equal("50K/73K", bar.AmountTxt.Text);
        bar.OnExperienceLost(1_000_000);
        Assert.Equal("0/73K", bar.AmountTxt.Text);
    }

    [Fact]
    public void Every_header_and_footer_button_responds()
    {
        // The home button does nothing on the home page.
        var buttons = new Node[] { UIWrapper.Header!.Node, UIWrapper.Footer!.Node }.SelectMany(bar => bar.AllBelow<UIExtendedButton>())
            .Where(button => button.Interactable && button.Node.Name != "home").ToList();
        Assert.NotEmpty(buttons);
        Assert.Equal([], buttons.Where(button => !Answers(button.Node)).Select(button => button.Node.Path));

        bool Answers(Node button)
        {
            Host.Steps(20);
            Host.Tap(button);
            var balloons = World.FindAll<UIBalloonComponent>();
            var answers = UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is not UIMainPage || balloons.Exists(balloon => balloon.IsRunning);
            balloons.ForEach(balloon => balloon.Reset());
            UIWrapper.OpenPage<UIMainPage>();
            return answers;
        }
    }

    [Fact]
    public void Another_player_without_any_level_has_an_empty_bar()
    {
        bar.Show(100, 0, 0);
        Host.Step();
        Assert.Equal(0, bar.barScript.FillValue);
        Assert.Equal("LV 1", bar.LevelTxt.Text.ToUpperInvariant());
    }

    [Fact]
    public void Another_players_profile_is_shown_with_its_own_level()
    {
        var other = FakeServer.Juno;
        other.Profile.Fields["level"] = FakeServer.Number(3);
        bar.Setup(new OtherUserInfoData(new() { UserInfo = other }));
        Assert.Equal("LV 3", bar.LevelTxt.Text.ToUpperInvariant());
    }

    [Fact]
    public void Arriving_experience_pulses_the_bar()
    {
        bar.AddQuantity(1, true);
        Host.Step();
        Assert.True(bar.barScript.Rect.Scale.X > 1.02f);
        Host.Steps(20);
        Assert.Equal(1, bar.barScript.Rect.Scale.X);
    }

    [Fact]
    public void The_header_slides_in_and_can_be_raised_above_popups()
    {
        var header = UIWrapper.Header!;
        var rest = bar.Rect.World;
        header.PlayShowAnim();
        header.SetAnimSortOrder();
        Host.Step();
        Assert.Equal((true, 999), (bar.Rect.World.Y > rest.Y, header.Canvas!.Order));
        Host.Steps(30);
        header.SetDefaultSortOrder();
        Assert.Equal((rest, 100), (bar.Rect.World, header.Canvas.Order));
    }

    [Fact]
    public void A_disabled_footer_button_looks_selected_only_when_forced()
    {
        var home = UIWrapper.Footer!.uiFooterButtonBaseList.OfType<GR_UIFooterMainMenuButton>().Single();
        home.SetInteraction(false, true);
        home.ShowFeedback(force: false);
        Assert.False(home.glow.Active);
        home.ShowFeedback(force: true);
        Assert.True(home.glow.Active);
    }
}
