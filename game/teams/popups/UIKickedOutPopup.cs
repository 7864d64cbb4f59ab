/*
 * Shows which team the player was kicked from and leads on to the team selection. OnShowStart
 * requests the kick team's data, and the team event then fills in the name and crest. In
 * PlayerData.UserInfo, KickTeamId picks the team to show, while TeamId decides whether an answer
 * is still needed. A running tutorial has its panel hidden at the start and restored once the
 * popup has hidden.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Announces that the player was kicked. It can only be left for the team selection.</summary>
public sealed class UIKickedOutPopup : UIPopup
{
    const int AboveTutorial = 999;

    public UIButtonWrapper joinButton = null!;
    public LocalizedRichText tfLastTeamName = null!;
    public Image lastTeamLogo = null!;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is not UIBannedAccountPopup;

    /// <summary>
    /// An empty TeamId means that the player has no team; joining one lifts the need to answer.
    /// </summary>
    public override bool MustBeAnswered => PlayerData.UserInfo.TeamId.Length == 0;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public override void OnCloseButton()
    {
        UIWrapper.ClosePopup(this);
        // The player can have joined another team meanwhile, by a request that was sent before the kick.
        if (MustBeAnswered)
            UIWrapper.OpenTeamSelectionPage();
    }

    protected override void OnCreated() => joinButton.AddListener(OnCloseButton);

    protected override void OnEnabled() => Teams?.OnTeamDataUpdated += OnTeamDataUpdated;

    protected override void OnDisabled() => Teams?.OnTeamDataUpdated -= OnTeamDataUpdated;

    protected override void OnShowStart()
    {
        var kickTeamId = PlayerData.UserInfo.KickTeamId;
        // With a kick team id the fields stay blank until that team's data arrives; without one,
        // the team still held as joined is shown.
        ShowTeam(kickTeamId.Length > 0 ? null : Teams?.JoinedTeam);
        Teams?.RequestTeamData(kickTeamId);
        GR_TutorialManager.Running?.HidePanel();
    }

    /// <summary>
    /// With neither a kick team nor a joined team there is nothing to announce, so the popup closes
    /// directly, without the detour to the team selection in OnCloseButton.
    /// </summary>
    protected override void OnShowEnd()
    {
        if (PlayerData.UserInfo.KickTeamId.Length == 0 && Teams?.JoinedTeam is null)
            UIWrapper.ClosePopup(this);
        else if (GR_TutorialManager.Running is not null)
            ForceOffset(AboveTutorial);
    }

    protected override void OnHideEnd() => GR_TutorialManager.Running?.RestorePanelWithCurrentStep();

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // Updates of other teams must not replace the one shown.
        if (team.Id == PlayerData.UserInfo.KickTeamId)
            ShowTeam(team);
    }

    void ShowTeam(TeamData? team)
    {
        tfLastTeamName.Text = RichText.Plain(team?.Name ?? "");
        lastTeamLogo.Sprite = team is null ? null : TeamUtils.GetCrest(team);
    }
}
