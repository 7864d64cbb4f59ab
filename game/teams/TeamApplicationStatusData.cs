using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Teams;

/// <summary>How the player's request to join a closed team stands.</summary>
public sealed record TeamApplicationStatusData(string RequestId, Status Status);
