using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The list separator between the reigning champion and the previous ones.</summary>
public sealed class CompetitionReigningSeparatorData(ChampionsSeparatorType type) : ListItemData
{
    public ChampionsSeparatorType Type => type;
}
