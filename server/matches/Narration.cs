using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>Chooses the narration of a play's result: who took part, and which sentences of the language files describe it.</summary>
static class Narration
{
    public const int Pass = 0, Run = 1, Kick = 2;

    /// <summary>The number of sentences of each kind.</summary>
    public const int Variants = 6;

    /// <summary>A play without points is told as the losing side's failed attack.</summary>
    public static Outcome Choose(World world, Play play, string key, uint points, bool homeWon)
    {
        var blocked = points == 0;
        var kind = key == "field_goal" || (blocked && world.Random.Next(4) == 0) ? Kick : world.Random.Next(2) == 0 ? Pass : Run;
        var attackers = play.Of(homeWon != blocked).Runners.OrderByDescending(runner => runner.Yards).Select(runner => runner.Id).ToList();
        var scorer = attackers.ElementAtOrDefault(0) ?? "";
        var best = play.Of(homeWon).Best?.Id ?? "";
        return new Outcome(
            key, homeWon, points, kind, Words: world.Random.Next(Variants * Variants), scorer, Assist: attackers.ElementAtOrDefault(1) ?? "",
            Blocker: blocked ? best : "",
            // The game shows the credited player beside the narration, which is about the attacker. A blocked play may have none.
            Credited: scorer.Length > 0 ? scorer : best);
    }

    public static void AddTo(ActionResult result, Outcome outcome)
    {
        // The run-up and the ending vary independently.
        string Setup(string kind) => $"narration_{kind}_setup_{outcome.Words % Variants + 1}";
        string Ending(string kind) => $"narration_{kind}_{outcome.Words / Variants + 1}";

        var conversion = Ending(outcome.Key switch { "td_n_field_goal" => "extra_point", "td_n_2_points" => "two_points", _ => "touchdown" });
        if (outcome.Kind == Pass)
            result.Passing = new()
            {
                PlayerScorer = outcome.Scorer, PlayerAssist = outcome.Assist, PlayerBlocker = outcome.Blocker,
                SetupId = Setup("pass"), NegativeId = Ending("pass_blocked"), ConversionId = conversion,
            };
        else if (outcome.Kind == Run)
            result.Running = new()
            {
                PlayerScorer = outcome.Scorer, PlayerAssist = outcome.Assist, PlayerBlocker = outcome.Blocker,
                SetupId = Setup("run"), NegativeId = Ending("run_stopped"), ConversionId = conversion,
            };
        else
            result.FieldGoal = new()
            {
                PlayerScorer = outcome.Scorer, PlayerAssist = outcome.Assist,
                SetupId = Setup("kick"), PositiveId = Ending("kick_good"), NegativeId = Ending("kick_missed"),
            };
    }
}
