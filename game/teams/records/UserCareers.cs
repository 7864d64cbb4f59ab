/*
 * Carries a player's careers; a trophy id listed in two careers counts twice.
 */
namespace Gridora.Teams;

public sealed record UserCareers(string PlayerId, List<UserCareerData> Careers)
{
    public int WonTrophiesCount => Careers.Sum(career => career.Trophies.Count);
}
