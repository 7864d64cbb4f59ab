using Varnu.Teams;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>
/// Lets players create clubs. Each division has ten places, so a new club replaces one that has only bots and inherits its
/// matches, points and members.
/// </summary>
static class ClubCreation
{
    public static void Create(Caller caller, CreateTeamRequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        var name = request.Name.Trim();
        var price = world.Content.General.Int("createTeamProductQuantity", 20);
        var club = world.Records.All<Club>()
            .Where(club => club.Id != player.ClubId && club.Members.Count < Clubs.MaxMembers(world) && Clubs.HumanCount(world, club) == 0)
            .OrderByDescending(club => club.Division).ThenByDescending(club => Leagues.PlaceOf(world, club))
            .FirstOrDefault();

        // The client handles only these three reasons; with any other it would keep waiting.
        if (!Names.IsForClub(world, name))
            Clubs.Refuse(caller, Reason.TeamNameNotPermitted);
        else if (!Names.IsDescription(request.Description))
            Clubs.Refuse(caller, Reason.TeamDescriptionNotPermitted);
        else if (club == null || !player.Holds(Products.Gold, price))
            Clubs.Refuse(caller, Reason.NotEligible);
        else
        {
            club.Name = name;
            club.Description = request.Description;
            club.Country = player.Country;
            club.Crest = Club.CrestFrom(request.Logo);
            club.IsOpen = request.IsOpen;
            club.MinLevel = request.MinLevel;
            club.Captains = [player.Id];
            world.Send(player.Id, new() { WalletUpdates = Wallet.Change(world, player, (Products.Gold, -price)) });
            world.Raise(new ClubFounded(club));
            Clubs.Move(caller, club, Success.Types.Req.CreateTeam);
            Applications.ShowPending(world, club, player);
        }
    }
}
