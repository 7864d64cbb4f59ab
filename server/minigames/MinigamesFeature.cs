/*
 * Connects the minigames to the rest of the server. A drawn spin is handed to Throws or Gifts by
 * its product, client requests go to Gifts.Answer, and deleted accounts disappear from open
 * offers. The switchboard routes trigger the same effects by hand, inside world.Do.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The minigames that a spin can win: a throw at an opponent, and a gift for another player.</summary>
sealed class MinigamesFeature : Feature
{
    /// <summary>Whether the next throw of a human player scores. Set by the switchboard.</summary>
    public bool? NextThrowScores { get; set; }

    public override void Register(Registry registry)
    {
        registry.On<SpinDrawn>((world, drawn) =>
        {
            if (drawn.Spin.Outcome.Product == Throws.Product)
                Throws.Play(world, drawn.Spin);
            else if (drawn.Spin.Outcome.Product == Gifts.Product)
                Gifts.Offer(world, drawn.Spin);
        });
        registry.Request(RequestType.MinigameRequest, (caller, request) => Gifts.Answer(caller, request.MinigameRequest.GiftingRequest));
        registry.On<AccountDeleted>((world, deleted) =>
        {
            foreach (var offer in world.Records.Where<GiftOffer>(offer => offer.Options.Exists(option => option.ReceiverId == deleted.Player.Id)))
                offer.Options.RemoveAll(option => option.ReceiverId == deleted.Player.Id);
        });
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // Stays set until a human's throw finds a rival; TakeForcedResult then clears it, so it
        // decides one throw.
        board.MapPost("/throw", (bool scores) => world.Do(() => { NextThrowScores = scores; }));

        board.MapPost("/throw-at", (string player, bool scores) => world.Do(() =>
        {
            var defender = world.Records.Get<Player>(player);
            // Goes straight to the charge, so protection and a running tutorial do not spare this
            // defender.
            Throws.ChargeDefender(world, Rival(world, defender), defender, scores);
        }));

        board.MapPost("/gift-to", (string player, string product, uint quantity) => world.Do(() =>
        {
            var receiver = world.Records.Get<Player>(player);
            // Deliver reads just these three values of the option, so the receiver fields can stay
            // unset.
            Gifts.Deliver(world, Rival(world, receiver), receiver, new() { GiftId = world.Random.NextId(), ProductId = product, Quantity = quantity });
        }));
    }

    static Player Rival(World world, Player player) => world.Records.Get<Player>(world.Random.Pick(Rivals.Of(world, player)));
}
