using Gridora.Core;

namespace Gridora.MatchPlay;

/// <summary>The length of the field, and how far the line of scrimmage can move in each play.</summary>
public sealed class LosManager : BaseManager
{
    static readonly ActionYardsInformation staticYardsInformation = new(50, 5);

    /// <summary>One range per play, the newest first: late plays can get closer to the goal.</summary>
    static readonly ActionYardsInformation[] actionYardsInformations =
        [.. Enumerable.Range(2, ActionsManager.GetValidActionsCount()).Select(closest => new ActionYardsInformation(50, closest))];

    public int FieldDivisions => 10;
    public int YardsPerDivisions => 10;
    public int TotalNumberOfYards => FieldDivisions * YardsPerDivisions;

    public int GetNumberOfActionYardsInformations() => actionYardsInformations.Length;

    public ActionYardsInformation GetActionYardsInformation(int index) => actionYardsInformations.ElementAt(index);

    public ActionYardsInformation GetStaticYardsInformation() => staticYardsInformation;
}
