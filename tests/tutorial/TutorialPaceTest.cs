/*
 * Plays the default variant to its end and adds 5 seconds of reading per click to the game time
 * that has passed; the sum must be 240 to 360 seconds.
 */
using Gridora.Engine;
using Gridora.Tests.Session;

namespace Gridora.Tests.Tutorial;

[Collection("host")]
public sealed class TutorialPaceTest
{
    [Fact]
    public void The_short_variant_takes_a_person_four_to_six_minutes()
    {
        const float SecondsToReadAndTap = 5;
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game);
        var start = Time.Now;
        player.Finish();
        Assert.InRange(Time.Now - start + player.Clicks.Count * SecondsToReadAndTap, 4 * 60, 6 * 60);
    }
}
