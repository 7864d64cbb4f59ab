/*
 * Hands the selected season pass rank to the collect popup through the navigation manager's
 * interaction values, under one key that setter and getter must share.
 */
using Gridora.SeasonPass;
using static Gridora.Ui.GR_NavigationKeys.GameAreaKey;
using static Gridora.Ui.GR_NavigationKeys.InfoKey;

namespace Gridora.Ui;

public sealed partial class GR_NavigationManager
{
    /// <summary>Sets the rank whose prize the collect popup claims.</summary>
    public void SetSeasonPassRewardData(SeasonPassData? rank) => SetInteraction(INFO, SELECTED_SEASON_PASS_REWARD, rank);

    public SeasonPassData? GetSeasonPassRewardData() => GetInteraction<SeasonPassData>(INFO, SELECTED_SEASON_PASS_REWARD);
}
