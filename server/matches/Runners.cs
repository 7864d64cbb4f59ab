/*
 * Renames a player throughout the stored plays by rewriting the matching runners on both sides and
 * then the ids in each play's outcome.
 */
namespace Gridora.Server;

static class Runners
{
    /// <summary>Changes the id and name under which a player appears in all stored plays. Yards and results stay.</summary>
    public static void Replace(World world, Player player, string id, string name)
    {
        // The comparison is with player.Id, as it is in Replaced, so the player must still carry
        // the old id while this runs.
        IEnumerable<Runner> RunnersIn(Play play) => play.Home.Runners.Concat(play.Away.Runners).Where(runner => runner.Id == player.Id);
        string Replaced(string old) => old == player.Id ? id : old;

        foreach (var play in world.Records.Where<Match>(match => match.Plays.SelectMany(RunnersIn).Any()).SelectMany(match => match.Plays))
        {
            foreach (var runner in RunnersIn(play))
                (runner.Id, runner.Name) = (id, name);
            if (play.Outcome is { } old)
                play.Outcome = old with
                {
                    Scorer = Replaced(old.Scorer), Assist = Replaced(old.Assist), Blocker = Replaced(old.Blocker), Credited = Replaced(old.Credited),
                };
        }
    }
}
