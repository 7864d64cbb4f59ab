using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The slot machine.</summary>
sealed class SpinsFeature : Feature
{
    /// <summary>The id of the outcome that the next spin of a human player has. Set by the switchboard.</summary>
    public string? NextOutcome { get; set; }

    /// <summary>False in tests that minigames would disturb. One can still be forced.</summary>
    public bool DrawsMinigames { get; set; } = true;

    public override void Register(Registry registry) =>
        registry.Request(RequestType.SlotRequest, (caller, request) => Spins.Answer(caller, request.SlotRequest));

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // The outcome is an id of the sheet "slotOutcomes", such as yards_triple.
        board.MapPost("/spin", (string outcome) => world.Do(() =>
        {
            if (SpinTable.Of(world.Content).Find(outcome) == null)
                return Results.BadRequest();
            NextOutcome = outcome;
            return Results.Ok();
        }));
    }
}
