/*
 * Answers lookups of any player's public profile and changes the calling player's own nickname,
 * each ending in one reply.
 */
namespace Gridora.Server;

/// <summary>Public player profiles and nickname changes.</summary>
static class PlayerCards
{
    public static void Answer(Caller caller, PlayerInfoRequest request)
    {
        var player = caller.World.Records.Find<Player>(request.SubjectId);
        caller.Reply(new()
        {
            PlayerInfoResponse = player == null
                ? new() { Failure = PlayerInfoResponse.Types.Failure.NotFound }
                : new() { Success = new() { UserInfo = player.PublicRecord(), PlayerData = player.Statistics(caller.World, caller.Player) } },
        });
    }

    public static void Rename(Caller caller, UpdateNicknameRequest request)
    {
        var name = request.NickName.Trim();
        var refused = !Names.IsForPlayer(name);
        if (!refused)
        {
            // The new name is stored before the event is raised, because handlers receive only the
            // player and read the name from it.
            caller.Player.Name = name;
            caller.World.Raise(new PlayerRenamed(caller.Player));
        }

        // The stored name is sent back in both cases, so a refused client gets its old nickname
        // along with Failure.
        caller.Reply(new()
        {
            UpdateNickNameResponse = new()
            {
                NickName = caller.Player.Name,
                Result = refused ? UpdateNicknameResponse.Types.Result.Failure : UpdateNicknameResponse.Types.Result.Success,
            },
        });
    }
}
