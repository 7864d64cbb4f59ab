namespace Gridora.Player;

/// <summary>Who is in the own player's team. The teams' manager knows.</summary>
public interface ITeammates
{
    bool IsYourTeammate(string playerId);
}
