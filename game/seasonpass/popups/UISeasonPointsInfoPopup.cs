/*
 * Lists what each match event is worth, from the rules in the season's configuration. Rows are
 * copied from a template when they are first needed and then reused on later shows.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>The season points for each match event.</summary>
public sealed class UISeasonPointsInfoPopup : UISeasonPopup
{
    public Template rewardItem = null!;
    public Node rewardContainer = null!;
    public UIButtonWrapper confirm = null!;

    readonly List<UIGenericContainer> rewards = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        confirm.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        ShowSeasonName();
        ApplyColours(gold: false);
        // Rules whose text id contains "training" are left out. Without a configuration the list
        // is empty and all rows get hidden.
        var rules = Season.GetConfigurationData()?.PointsRules.Where(rule => !rule.TextId.Contains("training")).ToList() ?? [];
        while (rewards.Count < rules.Count)
            rewards.Add(rewardItem.Copy(rewardContainer).Get<UIGenericContainer>()!);
        // Rows are added but not removed: after a show with 8 rules, one with 6 hides rows 6 and
        // 7.
        foreach (var (i, row) in rewards.Index())
        {
            row.Node.SetActive(i < rules.Count);
            if (i >= rules.Count)
                continue;
            row.SetName(rules[i].TextId, isLocalization: true);
            row.SetExtraText(0, $"+{rules[i].Points}");
            row.SetBG(Parts.RowGround(i));
        }
    }
}
