/*
 * Shows one competition in a list row and opens its popups. The static template builds the nodes
 * once, and Setup then binds a league to them, choosing which button and which descriptions are
 * visible. The buttons pass the league on through the navigation manager, using the LeagueId that
 * Setup stored last.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

/// <summary>A competition on the leagues page. One that the team takes no part in can only be read about.</summary>
public sealed class UILeagueItem : UIBaseItem
{
    const float Height = 330;

    public TrophyView competitionCup = null!;
    public Image competitionCupBg = null!;
    public UILeagueDescription firstDescription = null!;
    public UILeagueDescription secondDescription = null!;
    public UIButtonWrapper viewButton = null!;
    public UIButtonWrapper infoButton = null!;
    public UIButtonWrapper rewardButton = null!;
    public LocalizedRichText notificationText = null!;

    bool isMainLeague;

    public static readonly Template Row = ListParts.Row<UILeagueItem>("League", Height, (row, item) =>
    {
        row.Show(Plate.Slab);
        // White, so that the league colour set in Setup tints it.
        item.competitionCupBg = row.Picture(new Plate(new(SKColors.White, Palette.Grey.Neutral), 24), 20, 20, 220, Height - 40, "Colour");
        item.competitionCup = TrophyView.Build(row, 42, 72, 176);
        item.rewardButton = item.competitionCupBg.Node.Clickable(shrinks: false);
        item.notificationText = row.Badge(204, 8);
        var texts = row.At(268, 0, 500, Height, "Descriptions");
        // The group places the two descriptions, 28 apart and centred vertically, which is why
        // both are built at 0, 0.
        texts.Add<VerticalGroup>(group => (group.Spacing, group.Alignment) = (28, new(0, 0.5f)));
        item.firstDescription = UILeagueDescription.Build(texts, 0, 0, 500, 64);
        item.secondDescription = UILeagueDescription.Build(texts, 0, 0, 500, 64);
        // This button and the info button both cover the row, which works because Setup activates
        // just one of them.
        item.viewButton = row.Button(ButtonKind.Quiet, "menu_view", 796, 119, 200, 84).CoversRow(row);
        item.infoButton = row.IconButton(ButtonKind.Quiet, "info", 892, 113).CoversRow(row);
    });

    public string LeagueId { get; private set; } = "";

    public override void Setup(IListItemData item, int index)
    {
        // Any other kind of item leaves the row as it was.
        if (item is not LeagueData league)
            return;
        LeagueId = league.Id;
        competitionCup.Show(league);
        competitionCupBg.Color = league.GetColor();
        viewButton.Node.SetActive(league.Qualified);
        infoButton.Node.SetActive(!league.Qualified);
        firstDescription.Setup(league);
        // Only a world league has a second line, for the division rank. It is hidden otherwise,
        // since a reused row may still show one.
        secondDescription.Node.SetActive(league is WorldLeagueData);
        if (league is WorldLeagueData world)
            secondDescription.SetupDivisionRank(world);
        isMainLeague = league is MainLeagueData;
        // The home page opens league rewards by itself, so none wait here.
        SetRewardNotifications(0);
    }

    public void SetRewardNotifications(int count)
    {
        notificationText.Text = $"{count}";
        notificationText.Node.Parent!.SetActive(count > 0);
        // The trophy reacts to a press only while the badge is visible: 2 shows "2" and enables
        // it, 0 hides the badge and disables it.
        rewardButton.EnableButton(count > 0);
    }

    public void Signal_OnShowLeagueRewards()
    {
        if (isMainLeague)
            UIWrapper.OpenPopup<UILeagueRewardPopup>();
    }

    protected override void OnCreated()
    {
        viewButton.AddListener(Open<UILeaguesDetailPopup>);
        infoButton.AddListener(Open<UICompetitionInfoPopup>);
        rewardButton.AddListener(Signal_OnShowLeagueRewards);
    }

    void Open<T>() where T : UIPopup
    {
        // The popup is opened without an argument, so the selection has to be stored first.
        Managers.Get<GR_NavigationManager>()?.SetSelectedLeagueID(LeagueId);
        UIWrapper.OpenPopup<T>();
    }
}
