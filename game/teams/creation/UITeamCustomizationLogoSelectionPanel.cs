/*
 * Offers the crests in rows and sends the finished draft off, as a creation from OnNextButton or
 * as an edit from OnConfirmEditButton. Setup picks the starting logo and shows the button that
 * suits the flow; OnPanelEnable then builds the list and scrolls to that choice. FocusOnLogo
 * handles a later choice: it updates the draft and the preview, and raises OnLogoSelected so that
 * the tiles can adjust their glow.
 */
using System.Globalization;
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Lets the player choose a crest, then sends the request to create or edit the team.</summary>
public sealed class UITeamCustomizationLogoSelectionPanel : UITeamCustomizationPanel
{
    public const int LogosPerRow = 3;

    public GenericListAdapter listAdapter = null!;
    public UIButtonWrapper confirmEditButton = null!;
    public LocalizedRichText cost = null!;

    /// <summary>For a new team only.</summary>
    public Node takeoverNote = null!;
    public Node errorSection = null!;

    /// <summary>
    /// Lasts from one opening to the next while the panel exists, as Setup reads it but doesn't
    /// reset it.
    /// </summary>
    uint lastChosenForNewTeam = 1;

    /// <summary>Raised with the logo index.</summary>
    public event Action<uint>? OnLogoSelected;

    public static uint SelectedLogoIndex => Draft.TeamLogoId;

    /// <summary>The choice for a new team is kept for the next time.</summary>
    public override bool HasChanges => EditedTeam is { } team && SelectedLogoIndex != (team.Logo?.Bg ?? 0);

    public static Sprite? CrestOf(uint logoIndex) => TeamUtils.GetCrest(logoIndex, Draft.TeamName);

    public override void Setup()
    {
        var team = EditedTeam;
        // An edit starts from the team's own logo, even the default one, which is not in the list.
        Draft.TeamLogoId = team is null ? lastChosenForNewTeam : team.Logo?.Bg ?? 0;
        // Creation and editing end with different buttons, so just one of them is shown.
        nextButton.Node.SetActive(team is null);
        takeoverNote.SetActive(team is null);
        confirmEditButton.Node.SetActive(team is not null);
        cost.Text = TeamsManager.GetTeamCreationCost().ToString(CultureInfo.CurrentCulture);
    }

    public override void OnPanelEnable(bool showGenericError)
    {
        errorSection.SetActive(false);
        // Index 0, the default crest, is left out. Seven remaining logos become rows of 3, 3 and
        // 1.
        var rows = DatabaseRequester.TeamLogoRequest.RequestAllLogos().Select(logo => (uint)TeamUtils.GetLogoIndex(logo))
            .Where(index => index != 0).Chunk(LogosPerRow).Select(indexes => new TeamLogoRowData(indexes)).ToList();
        listAdapter.Initialize(rows);
        // FindIndex gives -1 for a logo that isn't listed, such as the default one, and 0 for the
        // top row, which needs no scrolling.
        if (rows.FindIndex(row => row.LogosIndex.Contains(SelectedLogoIndex)) is > 0 and var selected)
            listAdapter.ScrollTo(selected, 0.5f, 0.5f);
    }

    public void FocusOnLogo(uint logoIndex)
    {
        // The draft changes before the preview and the event, whose listeners may read it through
        // SelectedLogoIndex.
        Draft.TeamLogoId = logoIndex;
        if (EditedTeam is null)
            lastChosenForNewTeam = logoIndex;
        panelsHandler.preview.Show(Draft);
        OnLogoSelected?.Invoke(logoIndex);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmEditButton.AddListener(OnConfirmEditButton);
    }

    protected override void OnNextButton()
    {
        // A wallet that holds exactly the cost is enough.
        var isTooExpensive = TeamsManager.GetTeamCreationCost() > (long)PlayerData.UserWallet.HardCurrency;
        errorSection.SetActive(isTooExpensive);
        if (isTooExpensive)
        {
            UIShopPopup.OpenTab(UIShopPopup.GoldTab);
            GR_Analytics.Instance?.OnShopButtonPressed(Node.Name);
            return;
        }

        panelsHandler.loadingPanel.EnableLoading(true);
        Managers.Get<TeamsManager>()?.RequestCreationTeam(Draft.TeamName, Draft.TeamDescription, Draft.TeamLogoId, Draft.IsTeamOpen, Draft.LevelLimit);
    }

    void OnConfirmEditButton()
    {
        panelsHandler.loadingPanel.EnableLoading(true);
        Managers.Get<GR_TeamModerationManager>()?.RequestTeamInformationEdit(
            Draft.TeamName, Draft.TeamDescription, Draft.TeamLogoId, Draft.IsTeamOpen, Draft.LevelLimit);
    }
}
