using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>The buttons for joining a team, of which at most one is shown. The owner decides which.</summary>
public sealed class UITeamJoinButtons : Component
{
    public UIButtonWrapper joinButton = null!;
    public UIButtonWrapper applyButton = null!;
    public UIButtonWrapper cancelButton = null!;
    public UIButtonWrapper rejectedApplicationButton = null!;
    public UIButtonWrapper levelLockedButton = null!;

    /// <summary>Where a balloon's tail points.</summary>
    public Node balloolPinPoint = null!;

    /// <summary>Raised after a request to join was sent. An application does not count.</summary>
    public event Action? OnJoinRequested;

    static TeamsManager? Teams => Managers.Get<TeamsManager>();

    public static UITeamJoinButtons Build(Node area, float width, float height, ButtonKind cancel) => area.Add<UITeamJoinButtons>(buttons =>
    {
        buttons.joinButton = area.Button(ButtonKind.Ok, "menu_join", 0, 0, width, height, name: "Join");
        buttons.applyButton = area.Button(ButtonKind.Chalk, "menu_apply", 0, 0, width, height, name: "Apply");
        buttons.cancelButton = area.Button(cancel, "team_cancel", 0, 0, width, height, name: "Cancel");
        buttons.rejectedApplicationButton = area.Button(ButtonKind.Disabled, "team_refused", 0, 0, width, height, name: "Refused");
        buttons.levelLockedButton = area.Button(ButtonKind.Disabled, "menu_join", 0, 0, width, height, "lock", "Locked");
        buttons.balloolPinPoint = area.At(width / 2, 0, 0, 0, "Balloon point");
    });

    public static string JoinTextOf(TeamData team) => team.IsOpen ? "menu_join" : "menu_apply";

    /// <summary>Asks to join; a member of another team has to confirm the transfer first. Returns true if the request was sent.</summary>
    public static bool RequestJoinTeam(TeamData team, bool isApply)
    {
        var own = PlayerData.UserInfo.TeamId;
        if (string.IsNullOrWhiteSpace(own) || own == team.Id)
        {
            Teams?.RequestJoinTeam(team.Id);
            return true;
        }

        Managers.Get<GR_NavigationManager>()?.SetTransferTeamData(team, isApply, "");
        UIWrapper.OpenPopup<UIInvitePopup>();
        return false;
    }

    /// <summary>A member of a team sees the reason in the transfer confirmation instead.</summary>
    public static void ExplainFailure(Varnu.Teams.Failure.Types.Reason reason)
    {
        if (PlayerData.UserInfo.TeamId.Length == 0)
            UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup(UIInvitePopup.FailureTextOf(reason)));
    }

    /// <summary>Connects the buttons to the team that the owner shows at the time of a click, and to the balloon that explains a refusal.</summary>
    public void AddListeners(Func<TeamData> team, Func<UIBalloonComponent> balloon)
    {
        joinButton.AddListener(() =>
        {
            if (team().IsFull)
                Explain(balloon(), "join_failure_error_team_full");
            else if (RequestJoinTeam(team(), isApply: false))
                OnJoinRequested?.Invoke();
        });
        applyButton.AddListener(() => RequestJoinTeam(team(), isApply: true));
        cancelButton.AddListener(() => Teams?.RequestTeamApplicationCancel(team().TeamApplicationStatus?.RequestId ?? ""));
        rejectedApplicationButton.AddListener(() => Explain(balloon(), "joinrequest_reject_balloon"));
        levelLockedButton.AddListener(() => Explain(balloon(), "joinrequest_level_balloon", team().MinLevel));
    }

    /// <summary>Hides all others; null hides all.</summary>
    public void ShowOnly(UIButtonWrapper? shown)
    {
        foreach (var button in new[] { joinButton, applyButton, cancelButton, rejectedApplicationButton, levelLockedButton })
            button.Node.SetActive(button == shown);
    }

    /// <summary>Shows the locked button if the player's level is too low for the team.</summary>
    public bool TryShowLevelLock(TeamData team)
    {
        if (PlayerData.UserSkill.Level >= team.MinLevel)
            return false;
        ShowOnly(levelLockedButton);
        levelLockedButton.SetText(JoinTextOf(team));
        return true;
    }

    void Explain(UIBalloonComponent balloon, [Names(NamesAttribute.Text)] string textId, uint number = 0)
    {
        balloon.Setup(textId, true, SKColors.White, 400, balloolPinPoint);
        balloon.TextContent.Taking("$").GenericTextReplacement(number.ToString(CultureInfo.CurrentCulture));
        balloon.ShowBalloon(2, 2, 2);
    }
}
