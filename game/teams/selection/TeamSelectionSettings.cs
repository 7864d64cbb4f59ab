/*
 * Caps the teams taken for the list, before overfull ones are dropped.
 */
using Gridora.Engine;

namespace Gridora.Teams;

public sealed class TeamSelectionSettings : Asset
{
    public int MaxNumberOfDisplayedTeams = 10;
}
