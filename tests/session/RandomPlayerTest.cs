/*
 * Passes when 400 random actions end without an exception for each seed.
 */
namespace Gridora.Tests.Session;

[Collection("host")]
public sealed class RandomPlayerTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_random_player_finds_no_error_and_no_dead_end(int seed) => RandomPlayer.Play(seed, 400);
}
