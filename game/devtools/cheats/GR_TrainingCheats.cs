/*
 * Schedules a training by post; forTeam switches path and ID together, so a team path never gets a
 * user ID.
 */
using Gridora.Player;

namespace Gridora.DevTools;

public sealed class GR_TrainingCheats : BaseCheat
{
    public void ScheduleTraining(bool forTeam, int afterSeconds) => Post(
        (forTeam ? "/v1/teams/" : "/v1/users/") + "$id/create_event/training/after/$seconds",
        ("$id", forTeam ? PlayerData.UserInfo.TeamId : UserId),
        ("$seconds", afterSeconds));
}
