/*
 * Checks which energy multiplier applies after a restart when both the current choice and a value
 * under the older key are saved.
 */
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Session;

namespace Gridora.Tests.MatchPlay;

[Collection("host")]
public class MultiplierTest
{
    /// <summary>
    /// A legacy 5 is a known multiplier, so it wins and its key then reads -1; 4 is not, so index
    /// 1, which is x2, stays.
    /// </summary>
    [Theory]
    [InlineData(5, 5u, -1)]
    [InlineData(4, 2u, 4)]
    public void The_choice_survives_a_restart_unless_an_older_version_saved_a_known_one(int legacy, uint multiplier, int legacyAfterwards)
    {
        using var game = new GameHost();
        SlotsManager.SetMultiplierIndex(1);
        PlayerPrefWrapper.SaveSharedInt("energyMultiplier", legacy);
        PlayerPrefWrapper.SaveSharedData();

        game.RestartGame();
        game.WaitFor<Gridora.Home.UIMainPage>();

        Assert.Equal((multiplier, legacyAfterwards), (SlotsManager.GetCurrentMultiplier(), PlayerPrefWrapper.GetSharedInt("energyMultiplier")));
    }
}
