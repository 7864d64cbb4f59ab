/*
 * Passes a knock-out cup to the handler of its rounds and to the description in its head. InitData
 * keeps the chosen round only if TakeFromLeaguePage gives true, while UpdateData keeps it
 * regardless, so arriving results do not move the player elsewhere.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A knock-out cup.</summary>
public sealed class UICompetitionBowlContainer : UICompetitionTypeContainer
{
    public UIBowlCompetitionHandler bowlCompetitionHandler = null!;
    public UILeagueDescription description = null!;

    public override void InitData(LeagueData league)
    {
        base.InitData(league);
        bowlCompetitionHandler.SetupLeagueData(league, keepsRound: Managers.Get<GR_NavigationManager>()?.TakeFromLeaguePage() == true);
    }

    public override void UpdateData(LeagueData league)
    {
        base.UpdateData(league);
        bowlCompetitionHandler.SetupLeagueData(league, keepsRound: true);
    }

    protected override void Describe(LeagueData league)
    {
        base.Describe(league);
        description.Setup(league);
    }
}
