using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Placeholder: careers, trophies, club histories and halls of fame are empty.</summary>
sealed class CareersFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetCareersRequest, (caller, request) =>
            caller.Succeed(new() { Req = Success.Types.Req.GetCareers, Careers = new() { PlayerId = request.GetCareersRequest.UserId } }));
        registry.Request(RequestType.GetTrophiesRequest, (caller, request) =>
            caller.Succeed(new() { Req = Success.Types.Req.GetTrophies, Trophies = new() { PlayerId = request.GetTrophiesRequest.UserId } }));
        registry.Request(RequestType.GetHistoriesRequest, (caller, request) =>
            caller.Succeed(new() { Req = Success.Types.Req.GetHistories, Histories = new() { TeamId = request.GetHistoriesRequest.TeamId } }));
        registry.Request(RequestType.GetHallOfFameRequest, (caller, request) =>
            caller.Succeed(new() { Req = Success.Types.Req.GetHallOfFame, HallOfFame = new() { TeamId = request.GetHallOfFameRequest.TeamId } }));
    }
}
