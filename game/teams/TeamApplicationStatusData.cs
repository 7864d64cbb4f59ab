using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>The status of the player's request to join a closed team.</summary>
public sealed record TeamApplicationStatusData(string RequestId, Status Status);
