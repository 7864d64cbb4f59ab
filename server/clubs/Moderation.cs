using Varnu.Teams;
using Context = Varnu.Teams.TeamUpdate.Types.Context;
using Role = Varnu.Teams.ChangePlayerRole;

namespace Gridora.Server;

/// <summary>Captains' actions. An unauthorized request gets no reply, as the client expects.</summary>
static class Moderation
{
    public static void Kick(Caller caller, KickPlayerRequest request)
    {
        if (Subject(caller, request.PlayerId) is not ({ } club, { } member) || member == caller.Player) return;

        Clubs.Leave(caller.World, member);
        member.KickedFrom = club.Id;
        var update = new TeamUpdate { Context = Context.Kick, RequesterId = caller.Player.Id, SubjectId = member.Id };
        SendUpdate(caller.World, club, update);
        // The kicked player is no longer a member, so the update above did not reach them.
        caller.World.Send(member.Id, new() { TeamEvent = new() { TeamUpdate = update } });
        Notices.Post(caller.World, club, new() { Kick = new() { PlayerId = member.Id } });
    }

    public static void ChangeRole(Caller caller, ChangePlayerRoleRequest request)
    {
        if (Subject(caller, request.PlayerId) is not ({ } club, { } member)) return;
        var old = club.RoleOf(member.Id);
        // A club is never without a captain.
        if (old == Role.Captain && club.Captains.Count == 1) return;

        club.Captains.Remove(member.Id);
        club.Moderators.Remove(member.Id);
        if (request.Role == Role.Captain) club.Captains.Add(member.Id);
        if (request.Role == Role.Moderator) club.Moderators.Add(member.Id);

        SendUpdate(caller.World, club, new()
        {
            Context = Context.ChangeRole, RequesterId = caller.Player.Id, SubjectId = member.Id, OldRole = old, NewRole = request.Role,
        });
        if (request.Role != Role.Captain && old == Role.Captain) Applications.HidePending(caller.World, club, member);
        if (request.Role != Role.Captain || old == Role.Captain) return;
        Notices.Post(caller.World, club, new() { CaptainChanged = new() { PlayerId = member.Id } });
        Applications.ShowPending(caller.World, club, member);
    }

    public static void Edit(Caller caller, UpdateTeamRequest request)
    {
        var world = caller.World;
        if (Subject(caller, caller.Player.Id) is not ({ } club, _)) return;

        var (name, crest) = (club.Name, club.Crest);
        foreach (var change in request.Data)
            switch (change.DataCase)
            {
                case UpdateTeamData.DataOneofCase.Name when Names.IsForClub(world, change.Name.Trim(), club):
                    club.Name = change.Name.Trim();
                    break;
                case UpdateTeamData.DataOneofCase.Description when Names.IsDescription(change.Description):
                    club.Description = change.Description;
                    break;
                case UpdateTeamData.DataOneofCase.Logo:
                    club.Crest = Club.CrestFrom(change.Logo);
                    break;
                case UpdateTeamData.DataOneofCase.IsOpen:
                    club.IsOpen = change.IsOpen;
                    break;
                case UpdateTeamData.DataOneofCase.MinLevel:
                    club.MinLevel = change.MinLevel;
                    break;
            }

        SendUpdate(world, club, new() { Context = Context.Update, RequesterId = caller.Player.Id });
        // The client sends name and crest with every edit.
        if (club.Name != name) Notices.Post(world, club, new() { NameUpdated = new() { Name = club.Name } });
        if (club.Crest != crest) Notices.Post(world, club, new() { LogoUpdated = new() { Logo = club.Logo } });
    }

    /// <summary>The caller's club and the member, if the caller is its captain.</summary>
    static (Club? Club, Player? Member) Subject(Caller caller, string memberId)
    {
        var records = caller.World.Records;
        return caller.Player.ClubId is { } id && records.Get<Club>(id) is var club && club.Captains.Contains(caller.Player.Id) && club.Members.Contains(memberId)
            ? (club, records.Get<Player>(memberId))
            : default;
    }

    static void SendUpdate(World world, Club club, TeamUpdate update)
    {
        update.Team = club.ToWire(world);
        world.SendTeamEvent(club, new() { TeamUpdate = update });
    }
}
