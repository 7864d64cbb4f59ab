/*
 * Carries out what captains do to their club: kicking members, changing roles and editing the
 * club's data. Kick, ChangeRole and Edit first call Subject, which yields nothing unless the
 * caller is a captain and the target a member, and then they return without a reply. After a
 * change, SendUpdate sends the whole club to its members, so it has to run after the lists and
 * properties are final. SetRole is also called by Clubs.Leave, to name a successor when the last
 * captain goes.
 */
using Varnu.Teams;
using Context = Varnu.Teams.TeamUpdate.Types.Context;
using Item = Varnu.Teams.UpdateTeamData.DataOneofCase;
using Role = Varnu.Teams.ChangePlayerRole;

namespace Gridora.Server;

/// <summary>Captains' actions.</summary>
static class Moderation
{
    public static void Kick(Caller caller, KickPlayerRequest request)
    {
        // Captains cannot kick themselves, so the caller stays and the club keeps a captain.
        if (Subject(caller, request.PlayerId) is not ({ } club, { } member) || member == caller.Player)
            return;

        Clubs.Leave(caller.World, member);
        // Uses club.Id because Leave has already cleared the member's ClubId. The mark lasts until
        // the player enters a club again.
        member.KickedFrom = club.Id;
        var update = new TeamUpdate { Context = Context.Kick, RequesterId = caller.Player.Id, SubjectId = member.Id };
        // Also fills update.Team, so the message sent to the kicked player below shows the club
        // without them.
        SendUpdate(caller.World, club, update);
        // The kicked player is no longer a member, so the update above did not reach them.
        caller.World.Send(member.Id, new() { TeamEvent = new() { TeamUpdate = update } });
        Notices.Post(caller.World, club, new() { Kick = new() { PlayerId = member.Id } });
    }

    public static void ChangeRole(Caller caller, ChangePlayerRoleRequest request)
    {
        if (Subject(caller, request.PlayerId) is not ({ } club, { } member))
            return;
        // A club is never without a captain.
        if (club.RoleOf(member.Id) == Role.Captain && club.Captains.Count == 1)
            return;
        // To hand over the club, a sole captain first promotes another member and can then step
        // down.
        SetRole(caller.World, club, member, request.Role, caller.Player);
    }

    /// <summary>Changes a member's role and notifies the club.</summary>
    public static void SetRole(World world, Club club, Player member, Role role, Player requester)
    {
        // Must be read before the removals below, after which RoleOf would return Player for
        // anyone.
        var old = club.RoleOf(member.Id);
        club.Captains.Remove(member.Id);
        club.Moderators.Remove(member.Id);
        // Having left both lists, the member joins at most one, so nobody holds two roles. Player
        // is stored as absence from both.
        if (role == Role.Captain)
            club.Captains.Add(member.Id);
        if (role == Role.Moderator)
            club.Moderators.Add(member.Id);

        SendUpdate(world, club, new() { Context = Context.ChangeRole, RequesterId = requester.Id, SubjectId = member.Id, OldRole = old, NewRole = role });
        // Pending applications follow the captaincy. Captain to moderator hides them and stops at
        // the next check; moderator to captain skips this, posts the notice and shows them;
        // moderator to player only sends the update.
        if (role != Role.Captain && old == Role.Captain)
            Applications.HidePending(world, club, member);
        if (role != Role.Captain || old == Role.Captain)
            return;
        Notices.Post(world, club, new() { CaptainChanged = new() { PlayerId = member.Id } });
        Applications.ShowPending(world, club, member);
    }

    public static void Edit(Caller caller, UpdateTeamRequest request)
    {
        var world = caller.World;
        // The caller is a member of their own club, so this comes down to asking whether they are
        // a captain.
        if (Subject(caller, caller.Player.Id) is not ({ } club, _))
            return;

        // Kept because Apply overwrites both, and the notices below are posted only for a real
        // difference.
        var (name, crest) = (club.Name, club.Crest);
        // The client recognizes a refusal by the old name in the update.
        if (request.Data.All(change => IsPermitted(world, club, change)))
            foreach (var change in request.Data)
                Apply(club, change);

        // Sent even if nothing was applied. One bad name blocks the whole batch, including a valid
        // crest beside it.
        SendUpdate(world, club, new() { Context = Context.Update, RequesterId = caller.Player.Id });
        // The client sends name and crest with every edit.
        if (club.Name != name)
            Notices.Post(world, club, new() { NameUpdated = new() { Name = club.Name } });
        if (club.Crest != crest)
            Notices.Post(world, club, new() { LogoUpdated = new() { Logo = club.Logo } });
    }

    /// <summary>
    /// Checks the name trimmed, just as Apply stores it; the two must stay alike.
    /// </summary>
    static bool IsPermitted(World world, Club club, UpdateTeamData change) => change.DataCase switch
    {
        Item.Name => Names.IsForClub(world, change.Name.Trim(), club),
        Item.Description => Names.IsDescription(change.Description),
        _ => true,
    };

    static void Apply(Club club, UpdateTeamData change)
    {
        switch (change.DataCase)
        {
            case Item.Name:
                club.Name = change.Name.Trim();
                break;
            case Item.Description:
                club.Description = change.Description;
                break;
            case Item.Logo:
                // Brings the crest into range instead of refusing it: 40 becomes 23, and 0 or a
                // missing logo becomes 1.
                club.Crest = Club.CrestFrom(change.Logo);
                break;
            case Item.IsOpen:
                club.IsOpen = change.IsOpen;
                break;
            case Item.MinLevel:
                club.MinLevel = change.MinLevel;
                break;
        }
    }

    /// <summary>The caller's club and the member, if the caller is its captain.</summary>
    static (Club? Club, Player? Member) Subject(Caller caller, string memberId)
    {
        var records = caller.World.Records;
        // Membership is checked before the player is fetched, so an id from a client that is not
        // in the club gives the empty pair.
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
