/*
 * Tells whether a CompetitionReigningSeparatorData stands for the reigning or the previous
 * champions.
 */
namespace Gridora.Competitions;

public enum ChampionsSeparatorType
{
    Reigning,
    Previous,
}
