using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Starts new accounts in the tutorial, and pays for their progress.</summary>
sealed class TutorialFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.FtueRequest, (caller, request) => Tutorial.SavePhase(caller, request.FtueRequest));
        registry.Request(RequestType.FtueGiftRequest, (caller, request) => Tutorial.SendGift(caller, request.FtueGiftRequest));
        registry.On<AccountCreated>((world, created) =>
        {
            if (Tutorial.IsOn(world) && !created.Player.IsBot)
                Tutorial.Begin(world, created.Player);
        });
        registry.On<SpinDrawn>((world, drawn) =>
        {
            if (!drawn.Spin.Player.IsBot && world.Records.Find<TutorialState>(drawn.Spin.Player.Id) is { SpinsUntilMultiplier: > 0 } state)
                state.SpinsUntilMultiplier--;
        });
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Whether accounts that are created from now on start in the tutorial.
        board.MapPost("/tutorial", (bool on) => world.Do(() => { world.Switches.Tutorial = on; }));
        // Takes effect when the player's game is started again.
        board.MapPost("/tutorial-skip", (string player) => world.Do(() => Tutorial.Skip(world, world.Records.Get<Player>(player))));
    }
}
