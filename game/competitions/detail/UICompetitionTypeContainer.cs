using Gridora.Engine;
using Gridora.Rewards;

namespace Gridora.Competitions;

/// <summary>The part of the detail popup that shows one kind of competition.</summary>
public abstract class UICompetitionTypeContainer : Component
{
    public Image backgroundContainer = null!;
    public TrophyView? cup;

    /// <summary>Shows the container and a competition from its beginning.</summary>
    public virtual void InitData(LeagueData league)
    {
        Node.SetActive(true);
        backgroundContainer.Color = league.GetColor();
        Describe(league);
    }

    /// <summary>Shows newer data of the same competition, keeping the player's tab, day and scroll position.</summary>
    public virtual void UpdateData(LeagueData league) => Describe(league);

    public void CleanCupPrefabs() => cup?.Clear();

    /// <summary>Fills everything around the lists.</summary>
    protected virtual void Describe(LeagueData league) => cup?.Show(league);
}
