/*
 * Plays scenes in a hosted game and checks which sounds become audible. Tap silences everything
 * and presses a control, then AssertHears lets time pass in small steps while Listen collects the
 * names of the playing clips. Spin and JoinFirstPlay bring the game to the point where spins are
 * possible. Outcomes are forced through the switchboard before the action that uses them, so the
 * expected sounds do not depend on chance.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Sound;

/// <summary>The game's events, caused by playing, and the sounds that they make.</summary>
[Collection("host")]
public sealed class GameSoundsTest : IDisposable
{
    /// <summary>Shorter than the shortest sound.</summary>
    const float Step = 0.04f;

    readonly GameHost game = new(new() { PaintsEveryFrame = false, LiveReward = true });

    /// <summary>
    /// Read anew from the match list on each use, and sorted, so it is the start of the earliest
    /// match.
    /// </summary>
    static DateTime KickOff => Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0].Schedule.StartDateTime;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_whistle_marks_the_start_of_a_match_and_of_a_training_but_not_a_late_arrival()
    {
        SkipTo(KickOff.AddSeconds(-1));
        AssertHears("sfx_whistle");

        game.Pass(1);
        // Reloading the matches after the start must not make the whistle sound again.
        Managers.Get<MatchesManager>()!.RefreshMatches();
        Assert.DoesNotContain("sfx_whistle", Listen(1));

        game.Pass(5);
        // The match is already running when the game comes back, so its start is not announced.
        game.RestartGame();
        Assert.DoesNotContain("sfx_whistle", Listen(5));
        Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);

        static TrainingData? NextTraining() => Managers.Get<BattleEventsManager>()!.GetEvents.FirstOrDefault(training => training.StartDate > DateTimeUtils.GetCurrentTime());
        // Trainings may not be scheduled yet, so this waits up to 480 seconds for one that lies
        // ahead.
        game.PassUntil(() => NextTraining() is not null, atMost: 480);
        SkipTo(NextTraining()!.StartDate.AddSeconds(-1));
        AssertHears("sfx_whistle");
    }

    [Fact]
    public void Menus_and_the_inbox_sound()
    {
        Tap("UIFooter/notifications");
        AssertHears("sfx_button", "sfx_page");
        game.Pass(1);
        game.Switchboard($"inbox?player={game.PlayerId}&kind=gift");
        AssertHears("sfx_notification");
        Tap("UIHeader/avatar");
        AssertHears("sfx_popup");
    }

    [Fact]
    public void A_reward_sounds()
    {
        SkipTo(KickOff.AddSeconds(-1));
        AssertHears("sfx_reward");
        // Tap does not wait for a control, so the button has to be clickable first.
        game.PassUntil(() => game.CanClick("UILiveRewardPopup/collect_label"));
        Tap("UILiveRewardPopup/collect_label");
        AssertHears("sfx_particle_arrive");
    }

    [Fact]
    public void Spins_and_throws_sound()
    {
        var page = JoinFirstPlay();
        Spin(page, "gold_triple");
        AssertHears("sfx_button", "sfx_card_0", "sfx_card_1", "sfx_card_2", "sfx_combo_hard_currency", "sfx_gold");
        Spin(page, "yards_triple");
        AssertHears("sfx_combo_progression", "sfx_particle_spawn", "sfx_particle_arrive");

        // Set before the spin that leads to the throw, so that the throw is sure to score.
        game.Switchboard("throw?scores=true");
        Spin(page, "attack_triple");
        AssertHears("sfx_combo_attack", "sfx_minigame_ambience");
        game.PassUntil(() => game.CanClick("Targets/Target[1]"));
        game.Pass(1);
        Tap("Targets/Target[1]");
        AssertHears("sfx_minigame_throw", "sfx_minigame_success");
    }

    [Fact]
    public void A_tap_during_a_spin_sounds_blocked()
    {
        Spin(JoinFirstPlay(), "yards_triple");
        // Listening ends as soon as the first card sounds, so the next tap falls into the running
        // spin.
        AssertHears("sfx_card_0");
        Tap("AttackButton");
        AssertHears("sfx_button_blocked");
    }

    [Theory]
    [InlineData("field_goal", "sfx_narration_goal")]
    [InlineData("touchdown", "sfx_narration_touchdown")]
    [InlineData("blocked", "sfx_narration_fail")]
    public void The_crowd_reacts_to_the_end_of_a_play(string outcome, string sound)
    {
        JoinFirstPlay();
        game.Switchboard($"outcome?key={outcome}");
        // The crowd reacts only as the play ends, which can be further off than the 10 seconds
        // that AssertHears listens.
        game.PassUntil(() => Managers.Get<ActionsManager>()!.GetAction()!.IsEnding(1));
        AssertHears(sound);
    }

    /// <summary>
    /// Further sounds are allowed, and the order is not checked. A missing one fails after 10
    /// seconds.
    /// </summary>
    void AssertHears(params string[] sounds) => Assert.Superset(sounds.ToHashSet(), Listen(10, sounds));

    /// <summary>Returns the audible sounds of the next seconds. Ends early once all expected ones were among them.</summary>
    HashSet<string> Listen(float seconds, string[]? expected = null)
    {
        var heard = new HashSet<string>();
        // Without expected sounds the comparison with true never stops the loop, so the full time
        // is heard, as the checks for silence need.
        for (var left = seconds; left > 0 && expected?.All(heard.Contains) != true; left -= Step)
        {
            // Sources are sampled before time passes, so a sound that starts with the tap itself
            // is caught. Muted sources and those at zero volume do not count.
            heard.UnionWith(World.FindAll<SoundSource>().Where(source => source is { IsPlaying: true, Mute: false, Volume: > 0 }).Select(source => source.Clip!.Name));
            game.Pass(Step);
        }

        return heard;
    }

    /// <summary>Unlike a click of the host, lets no time pass in which a short sound could end.</summary>
    void Tap(string name)
    {
        // Sounds left over from an earlier action could otherwise satisfy the next check.
        Audio.StopAllSources();
        game.Host.Tap(game.Find(name));
    }

    void Spin(UISlotsPage page, string outcome)
    {
        // A tap during a running spin would be blocked, and the outcome would stay unused.
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Switchboard($"spin?outcome={outcome}");
        Tap("AttackButton");
    }

    void SkipTo(DateTime time) => game.Skip(time - DateTimeUtils.GetCurrentTime());

    UISlotsPage JoinFirstPlay()
    {
        // A level-up popup would interrupt the spins.
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 5);
        // One second after the start the match is running and its live reward has appeared, which
        // must be collected before the footer can be used.
        SkipTo(KickOff.AddSeconds(1));
        game.Click("UILiveRewardPopup/collect_label");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        game.Click("UIFooter/play");
        return SpinSession.JoinRunningPlay(game);
    }
}
