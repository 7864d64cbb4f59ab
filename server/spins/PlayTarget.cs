/*
 * Directs a spin's yards to a play of a match: Find returns a target only if Matches allows the
 * contribution, and AddYards books the yards there.
 */
using Varnu.Slot;

namespace Gridora.Server;

/// <summary>An open play of the spinning player's club.</summary>
sealed record PlayTarget(World World, Player Player, Match Match, string PlayId) : ISpinTarget
{
    public bool IsHome => Player.ClubId == Match.Fixture.Home;

    public int YardsPercentage
    {
        get
        {
            var table = SpinTable.Of(World.Content);
            // The bonuses add up: with 20 for live and 10 for home, a home player gets 110 before
            // the start and 130 from then on.
            return 100 + (World.Now >= Match.Start ? table.LiveBonus : 0) + (IsHome ? table.HomeBonus : 0);
        }
    }

    public int ExperiencePercentage => 100;

    public static PlayTarget? Find(World world, Player player, SlotRequest request) =>
        Matches.CanContribute(world, player, request.MatchId, request.ActionId)
            ? new(world, player, world.Records.Get<Match>(request.MatchId), request.ActionId)
            : null;

    public void AddYards(uint yards) => Matches.Contribute(World, Player, Match.Id, PlayId, yards);
}
