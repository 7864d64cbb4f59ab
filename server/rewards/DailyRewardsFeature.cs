/*
 * Answers daily calendar requests by passing them to DailyRewards, which owns the rules. A claim
 * first uses up the fault set on the switchboard, if any, which can replace the normal answer.
 * That fault is shared by all players, while each player's calendar is a separate record.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The daily calendar. Its first prize comes on the day after the account was created.</summary>
sealed class DailyRewardsFeature : Feature
{
    /// <summary>
    /// Refuse answers with an internal error and Ignore sends no reply; neither touches the
    /// calendar or the wallet.
    /// </summary>
    public enum ClaimFault
    {
        None,
        Refuse,
        Ignore,
    }

    /// <summary>What happens to the next claim of any player.</summary>
    ClaimFault nextClaim;

    public override void Register(Registry registry)
    {
        registry.Request(RequestType.DailyRewardRequest, (caller, request) => Answer(caller, request.DailyRewardRequest));
        // An account created at 23:00 UTC can claim one hour later, at midnight.
        registry.On<AccountCreated>((world, created) => world.StateOf<DailyCalendar>(created.Player).NextClaim = DailyRewards.Tomorrow(world.Now));
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // A cooldown of 0 opens the calendar at the player's next login.
        board.MapPost("/daily", (string player, int cooldown, int? step) => world.Do(() =>
        {
            // Without a step the player keeps the current one. A step that the set lacks moves the
            // calendar to another set when it is next read.
            var calendar = world.StateOf<DailyCalendar>(world.Records.Get<Player>(player));
            (calendar.NextClaim, calendar.Step) = (world.Now.AddSeconds(cooldown), step ?? calendar.Step);
        }));
        board.MapPost("/daily-claim", (ClaimFault next) => world.Do(() => { nextClaim = next; }));
    }

    void Answer(Caller caller, DailyRewardRequest request)
    {
        // Requests other than claims only read the state and leave a pending fault in place.
        if (request.RequestType != DailyRewardRequest.Types.Type.Claim)
        {
            caller.Reply(new() { DailyRewardResponse = DailyRewards.Get(caller.World, caller.Player) });
            return;
        }

        (var fault, nextClaim) = (nextClaim, ClaimFault.None);
        // The fault is already cleared here, so a repeated claim is handled normally.
        if (fault == ClaimFault.Ignore)
            return;
        var reply = fault == ClaimFault.Refuse
            ? new DailyRewardResponse { Failure = DailyRewardResponse.Types.Failure.InternalError }
            : DailyRewards.Claim(caller.World, caller.Player);
        reply.ResponseType = DailyRewardResponse.Types.Type.Claim;
        caller.Reply(new() { DailyRewardResponse = reply });
    }
}
