/*
 * Shows one match as two team sides with a button between them. Setup stores the match and
 * SetupButton derives the button's look, label and availability from it. OnUpdate repeats that
 * step when the match goes live while on screen. A click starts following the match, or requests
 * its status, and then opens the page with its plays.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A match of a league day or cup round. Its button shows the kick-off time, "live" or the result, and opens its plays.</summary>
public sealed class UILeagueMatchItem : UIBaseItem
{
    const float Height = 136;

    public Image background = null!;
    public UIMatchSide firstTeam = null!;
    public UIMatchSide secondTeam = null!;
    public UIButtonWrapper spectateButton = null!;

    MatchData? currentMatch;
    /// <summary>
    /// What the button was last drawn for. OnUpdate compares it with IsLive, so the button is
    /// rebuilt only when the state changes.
    /// </summary>
    bool isShownLive;

    public static readonly Template Row = ListParts.Row<UILeagueMatchItem>("League match", Height, (row, item) =>
    {
        var content = row.Fill(name: "Match");
        // Keeps the first team on the left in right-to-left languages too, in line with the order
        // of the score.
        RightToLeftMirror.Exclude(content);
        item.background = content.Show(Rows.Odd);
        item.firstTeam = UIMatchSide.Build(content, 0, 0, 370, Height, isRight: false);
        item.secondTeam = UIMatchSide.Build(content, 590, 0, 370, Height, isRight: true);
        // The sides cover 0 to 370 and 590 to 960; the button covers 378 to 582, which leaves 8 on
        // either side.
        item.spectateButton = content.Button(ButtonKind.Quiet, "", 378, 22, 204, 84, name: "Watch").CoversRow(row);
    });

    public string MatchId => currentMatch?.Id ?? "";

    /// <summary>A match is shown as live until its result arrives.</summary>
    bool IsLive => currentMatch is MatchScheduleData { HasStarted: true };

    public override void Setup(IListItemData item, int index)
    {
        if (item is not MatchData match)
            return;
        currentMatch = match;
        var isOwn = match.IsPlayedBy(PlayerData.UserInfo.TeamId);
        var isCup = match.MatchLeagueDetails.LeagueTranslationId != LeagueConfigData.MainLeague;
        background.Sprite = Parts.RowGround(index, isOwn);
        firstTeam.Setup(match.FirstTeam, isOwn ? Palette.Ink : Palette.Chalk, isCup);
        secondTeam.Setup(match.SecondTeam, isOwn ? Palette.Ink : Palette.Chalk, isCup);
        SetupButton(match);
    }

    protected override void OnCreated() => spectateButton.AddListener(OnSpectateButtonClick);

    /// <summary>No message announces a kick-off.</summary>
    protected override void OnUpdate()
    {
        if (currentMatch is not null && IsLive != isShownLive)
            SetupButton(currentMatch);
    }

    /// <summary>
    /// Needs currentMatch to be set already, because IsLive reads that field and not the parameter.
    /// </summary>
    void SetupButton(MatchData match)
    {
        isShownLive = IsLive;
        spectateButton.look!.Kind = isShownLive ? ButtonKind.Go : ButtonKind.Quiet;
        spectateButton.Interactable = match is { IsWatchable: true, FirstTeam: not null, SecondTeam: not null };
        spectateButton.SetButtonGrayScale(!spectateButton.Interactable);
        var label = spectateButton.textComponent!;
        // Live comes first, then a result, then the kick-off time. A start of DateTime.MinValue
        // counts as not scheduled and shows "-".
        if (isShownLive)
            label.SetLocalizationId("match_live");
        else if (match is MatchScoreData { Score: var score })
            label.Text = $"{score.FirstTeamScore} - {score.SecondTeamScore}";
        else
            label.Text = match is MatchScheduleData { Schedule: var schedule } && schedule.StartDateTime != DateTime.MinValue ? schedule.GetStartTime() : "-";
    }

    void OnSpectateButtonClick()
    {
        if (currentMatch is not { } match)
            return;
        var subscription = Managers.Get<MatchSubscriptionManager>()!;
        // The popup also opens above the plays of a followed match, which would otherwise stay on the page.
        subscription.UnsubscribeFromCurrentMatch();
        // Asks the manager as well, so a match it knows as unfinished is subscribed to even before
        // kick-off. One that is finished or unknown there, and not live here, has its status
        // requested instead.
        if (match.IsLive || Managers.Get<MatchesManager>()!.GetMatch(match.Id) is { HasFinished: false })
            subscription.SubscribeToMatch(match.Id);
        else
            Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(match);
        UIWrapper.OpenPage<UIActionsPage>();
        // TakeFromLeaguePage reads and clears this flag when the player comes back from the match.
        Managers.Get<GR_NavigationManager>()!.SetFromLeaguePage(true);
    }
}
