/*
 * Checks the sentences that tell the result of a play. Tell lets the server's narration fill a
 * wire result and converts it with the client's code, so both sides are tested together, from the
 * chosen words to the finished text. The constructor registers three players, whose names the
 * client puts into the sentences.
 */
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.MatchPlay;

public class NarrationTest : UiTest
{
    public NarrationTest()
    {
        // The lower-cased name serves as the player's id, which is how the rows below refer to the
        // players.
        foreach (var name in new[] { "Pell", "Ines", "Tilda" })
            Managers.Get<GR_NarrationPlayersDataManager>()!.TryToAddPlayer(name.ToLowerInvariant(), name);
    }

    /// <summary>
    /// An empty assist gives a wording without the helper, such as "A teammate", while an id that
    /// was never registered just leaves the name out. A field goal told as kind 0 yields empty
    /// texts but still an outcome id.
    /// </summary>
    [Theory]
    [InlineData(0, "blocked", "ines", "action_incomplete_pass", "Ines throws deep to Pell...", "The pass is knocked down by Tilda.")]
    [InlineData(0, "touchdown", "unknown", "action_touchdown", "throws deep to Pell...", "Touchdown! Nobody could keep up.")]
    [InlineData(0, "field_goal", "ines", "action_incomplete_pass", "", "")]
    [InlineData(1, "blocked", "ines", "action_stopped", "Ines hands the ball to Pell...", "The run is stopped by Tilda.")]
    [InlineData(1, "td_n_field_goal", "", "action_touchdown", "A teammate hands the ball to Pell...", "Touchdown, and the extra point is good!")]
    [InlineData(2, "field_goal", "ines", "action_field_goal", "Pell and Ines line up for the kick...", "Right down the middle!")]
    [InlineData(2, "field_goal", "", "action_field_goal", "Pell's crew lines up for the kick...", "Right down the middle!")]
    [InlineData(2, "blocked", "", "action_missed", "Pell crew lines up for the kick...", "Wide left!")]
    public void A_result_is_told_with_names(int kind, string key, string assist, string outcome, string action, string comment)
    {
        var narration = Tell(kind, key, assist, words: 0);
        Assert.Equal((outcome, action, comment), (narration.GetOutcomeTextId(), narration.GetActionText(), narration.GetCommentText()));
    }

    [Fact]
    public void A_name_that_ends_in_a_full_stop_gets_no_second_one()
    {
        // Adding the same id again replaces the name, and the sentence's own full stop must then
        // merge with the one in "B.".
        Managers.Get<GR_NarrationPlayersDataManager>()!.TryToAddPlayer("tilda", "Tilda B.");
        Assert.Equal("The run is stopped by Tilda B.", Tell(1, "blocked", "ines", words: 0).GetCommentText());
    }

    [Fact]
    public void Every_sentence_that_the_server_can_choose_has_a_text()
    {
        (int Kind, string Key)[] results =
            [(0, "blocked"), (1, "blocked"), (2, "blocked"), (2, "field_goal"), (0, "touchdown"), (1, "td_n_field_goal"), (1, "td_n_2_points")];
        var variants = Gridora.Server.Narration.Variants;
        // One number selects the wording of both the action and the comment, so variants *
        // variants numbers cover every pair.
        var stories = results.SelectMany(result => Enumerable.Range(0, variants * variants).Select(words => Tell(result.Kind, result.Key, "ines", words)))
            .Select(narration => $"{narration.GetActionText()} {narration.GetCommentText()}")
            .ToList();
        // A text that is missing would show up as its key, which contains "narration_".
        Assert.DoesNotContain(stories, story => story.Contains("narration_"));
        Assert.Distinct(stories);
    }

    static ActionNarrationData Tell(int kind, string key, string assist, int words)
    {
        var result = new Wire.ActionResult { ScoringKey = key };
        Gridora.Server.Narration.AddTo(result, new(key, HomeWon: true, Points: 0, kind, words, "pell", assist, "tilda", "pell"));
        return result.ConvertToClientActionNarration()!;
    }
}
