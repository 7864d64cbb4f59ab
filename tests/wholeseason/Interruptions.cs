using Gridora.MatchPlay;
using Gridora.Platform;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Services;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.WholeSeason;

/// <summary>Answers the popups and minigames that open by themselves, as a player would.</summary>
sealed class Interruptions(GameHost game)
{
    /// <summary>How often each screen was answered.</summary>
    public Dictionary<Type, int> Counts { get; } = [];

    public bool HasAnswered<T>() => Counts.GetValueOrDefault(typeof(T)) > 0;

    public bool Answer()
    {
        UIObject? screen = UIWrapper.CurrentPopup ?? (UIObject?)UIWrapper.CurrentPage;
        if (screen is null || NodeQuery.IsScreenAnimating || AnswerFor(screen) is not { } answer)
            return false;
        var type = screen.GetType();
        // A checkpoint takes time, in which another popup may open on top, so the answer waits for the next call.
        if (Counts.TryAdd(type, 0))
            game.Checkpoint(type.Name);
        else
        {
            Counts[type]++;
            answer();
        }

        return true;
    }

    /// <summary>Null unless the screen waits for a click now.</summary>
    Action? AnswerFor(UIObject screen) => screen switch
    {
        UIRewardBasePopup popup => IfClickable($"{popup.GetType().Name}/collect_label", Collect),
        UILiveRewardPopup => IfClickable("UILiveRewardPopup/collect_label"),
        UILevelProgressionPopup => IfClickable("level_up_continue"),
        UILevelLeaderboardPopup => IfClickable("UILevelLeaderboardPopup/menu_ok"),
        UINewsBoardPopup => IfClickable("UINewsBoardPopup/menu_ok"),
        UIPromoPopup or UIWhatsNewPopup => game.PressEscape,
        UIReviewSheetPopup => IfClickable("Star 4", Rate),
        UIMinigamePage => IfClickable("Targets/Target[1]", Throw) ?? IfClickable("Gifting/Card[1]"),
        _ => null,
    };

    Action? IfClickable(string name, Action<string>? click = null) =>
        game.CanClick(name) ? () => (click ?? (button => game.Click(button)))(name) : null;

    void Collect(string button)
    {
        List<string> Waiting() => game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Rewards.ConvertAll(reward => reward.Id));
        var before = Waiting();
        game.Click(button);
        // A level-up may open on top during the click. The reward is then answered again afterwards.
        Assert.True(before.Except(Waiting()).Any() || UIWrapper.CurrentPopup is UILevelProgressionPopup, $"The server paid nothing for {button}.");
    }

    void Rate(string star)
    {
        game.Click(star);
        game.Click("rateit_ok");
        game.PassUntil(() => StoreReview.Rating == 4, atMost: 2);
    }

    void Throw(string target)
    {
        game.Click(target);
        game.Click("UIMinigamePage/collect_label");
    }
}
