/*
 * Answers requests about careers, trophies, histories and halls of fame by passing the requested
 * id to CareerMessages, whether or not it is the caller's own. The events keep the underlying
 * records current, through SeasonRecords when a season ends or a player leaves a club.
 */
using Req = Varnu.Teams.Success.Types.Req;

namespace Gridora.Server;

/// <summary>Players' careers and trophies, and clubs' histories and halls of fame.</summary>
sealed class CareersFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetCareersRequest, (caller, request) =>
            caller.Succeed(new() { Req = Req.GetCareers, Careers = CareerMessages.Careers(caller.World, request.GetCareersRequest.UserId) }));
        registry.Request(RequestType.GetTrophiesRequest, (caller, request) =>
            caller.Succeed(new() { Req = Req.GetTrophies, Trophies = CareerMessages.Trophies(caller.World, request.GetTrophiesRequest.UserId) }));
        registry.Request(RequestType.GetHistoriesRequest, (caller, request) =>
            caller.Succeed(new() { Req = Req.GetHistories, Histories = CareerMessages.Histories(caller.World, request.GetHistoriesRequest.TeamId) }));
        registry.Request(RequestType.GetHallOfFameRequest, (caller, request) => caller.Succeed(new()
        {
            Req = Req.GetHallOfFame,
            HallOfFame = CareerMessages.HallOfFame(caller.World, request.GetHallOfFameRequest.TeamId, caller.Player),
        }));

        // Runs at each opening of the world, but Seed returns at once if any club history exists,
        // so seasons are not invented twice.
        registry.On<WorldOpened>((world, _) => PastSeasons.Seed(world));
        registry.On<SeasonEnded>(SeasonRecords.OnSeasonEnded);
        registry.On<ClubLeft>(SeasonRecords.OnClubLeft);
        // A new club takes over another's place, but not its past.
        registry.On<ClubFounded>((world, founded) => world.Records.Remove<ClubHistory>(founded.Club.Id));
    }
}
