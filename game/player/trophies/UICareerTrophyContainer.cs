namespace Gridora.Player;

/// <summary>The cup of one competition in one season.</summary>
public sealed class UICareerTrophyContainer : UITrophyPlacementContainer
{
    public void Setup(string leagueId, int position, uint division, bool isUnlocked)
    {
        InitTrophy(leagueId, position, division);
        SetTrophy(isUnlocked);
    }
}
