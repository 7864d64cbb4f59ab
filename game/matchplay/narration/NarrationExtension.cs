/*
 * Chooses the ActionNarrationData constructor by the narration that the result carries, testing
 * for a pass, then a run, then a field goal, and hands the scoring key on unchecked.
 */
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

public static class NarrationExtension
{
    /// <summary>Null for a result without a narration.</summary>
    public static ActionNarrationData? ConvertToClientActionNarration(this Wire.ActionResult? result) => result switch
    {
        { Passing: { } pass } => new(result.ScoringKey, pass),
        { Running: { } run } => new(result.ScoringKey, run),
        { FieldGoal: { } kick } => new(result.ScoringKey, kick),
        _ => null,
    };
}
