using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>One side's result card: the winner, the narration and the points. When staged, it reveals them step by step.</summary>
public sealed class UIActionResult : Component
{
    public enum Event
    {
        /// <summary>The outcome is revealed. Carries the <see cref="ActionNarrationData.PlayType"/>.</summary>
        OnNarrationOutcomeStarted,
        OnNarrationStarted,
        OnNarrationCompleted,
    }

    const int Quarters = 4;

    /// <summary>The outlined ground of the play screen's card. A row's card has no colour of its own.</summary>
    public Image? frame;

    public Image winnerColumn = null!;
    public UIPlayerPic playerProfilePic = null!;
    public UIOnlineDot onlineDot = null!;
    public UIPlayerName? playerName;
    public Node points = null!;
    public LocalizedRichText pointsText = null!;
    public LocalizedRichText playerActionText = null!;
    public LocalizedRichText outcomeCommentText = null!;
    public LocalizedRichText actionOutcomeText = null!;
    public LocalizedRichText driveText = null!;
    public LocalizedRichText quarterNumberText = null!;

    /// <summary>Both teams' yards. The play screen has a bar of its own.</summary>
    public UIScoreProgressBar? contributions;

    public UIResultCelebration celebration = null!;
    public ClipPlayer player = null!;
    public ResultSequence touchdownAnimation = null!;
    public ResultSequence blockedAnimation = null!;

    /// <summary>For a result that only passes by.</summary>
    public Clip fadeAnimation = null!;

    Routine? running;
    ActionNarrationData? shown;
    bool isNarrating;

    static ActionsManager? Actions => Managers.Get<ActionsManager>();
    static VXEventDispatcher Bus => VXEventDispatcher.Get();

    /// <summary>Shows a result. One without a narration hides the card.</summary>
    public void Setup(ActionResultData? result, bool animate)
    {
        if (!TryShow(result, out var narration))
            return;
        SetupDriveText(result.Id, isPassing: false);
        var sequence = narration.PlayWasSuccessful ? touchdownAnimation : blockedAnimation;
        if (animate && IsOn)
        {
            running = StartRoutine(Stage(sequence, narration));
            return;
        }

        Pose(sequence.Clip, 1);
        Complete();
    }

    /// <summary>Fades a result in and out again. It raises only <see cref="Event.OnNarrationCompleted"/>.</summary>
    public void SetupVolatile(ActionResultData? result, Action? onFaded = null)
    {
        if (!TryShow(result, out _) || !IsOn)
        {
            onFaded?.Invoke();
            return;
        }

        SetupDriveText(result.Id, isPassing: true);
        running = StartRoutine(Pass(onFaded));
    }

    public void HideActionResult() => Node.SetActive(false);

    public void ShowActionResult() => Node.SetActive(true);

    /// <summary>With 11 plays, the first quarter has two of them and the others three each.</summary>
    public static int GetQuarter(int playNumber, int numberOfPlays)
    {
        var playsPerQuarter = (numberOfPlays + Quarters - 1) / Quarters;
        return playsPerQuarter == 0 ? 1 : Math.Min(Quarters, playNumber / playsPerQuarter + 1);
    }

    protected override void OnEnabled() => this.FollowLanguage(WriteNarration);

    /// <summary>An interrupted animation still counts as completed, so that nothing waits for it.</summary>
    protected override void OnDisabled()
    {
        if (isNarrating && player.Clip is { } clip)
            Pose(clip, 1);
        Complete();
    }

    bool TryShow([NotNullWhen(true)] ActionResultData? result, [NotNullWhen(true)] out ActionNarrationData? narration)
    {
        shown = narration = result?.NarrationData;
        Node.SetActive(narration is not null);
        if (result is null || narration is null)
            return false;

        Stop(running);
        SetupColors(result, narration);
        SetupTexts(result, narration);
        playerProfilePic.Setup(new ProfilePicData(result.WinnerPlayerId));
        onlineDot.Setup(result.WinnerPlayerId);
        playerName?.Setup(new PlayerNameData(result.WinnerPlayerId, Managers.Get<GR_NarrationPlayersDataManager>()?.GetPlayerNameById(result.WinnerPlayerId) ?? ""));
        contributions?.SetScore(result, instant: true);
        return true;
    }

    /// <summary>In a match of other teams the right side is blue, as on the scoreboard.</summary>
    void SetupColors(ActionResultData result, ActionNarrationData narration)
    {
        var ownTeam = PlayerData.UserInfo.TeamId;
        var isLeftTeam = result.FirstTeam.TeamId == ownTeam;
        var isBlue = result.WinnerTeamId == ownTeam || (!isLeftTeam && result.HomeIsWinning);
        var hue = isBlue ? Palette.Blue : Palette.Red;
        winnerColumn.Sprite = (Plate)winnerColumn.Sprite!.Picture with { Face = new(hue.Light, hue.Neutral, 0.45f, hue.Dark) };
        frame?.Sprite = Plate.Slab with { Outline = new(6, hue.Light), Lip = new(14, hue.Darker), Glow = new(0, 24, hue.Neutral.Fade(0.5f)) };
        contributions?.SetLeftTeam(isLeftTeam);
        actionOutcomeText.GetTMP().Color = narration.PlayWasSuccessful ? Palette.Yellow.Light : Palette.SecondText;
        celebration.Setup(result.WinnerTeamId, narration, isBlue);
    }

    void SetupTexts(ActionResultData result, ActionNarrationData narration)
    {
        WriteNarration();
        outcomeCommentText.Node.SetActive(outcomeCommentText.Text.Length > 0);
        actionOutcomeText.SetLocalizationId(narration.GetOutcomeTextId());

        var scored = Math.Max(result.FirstTeamScore, result.SecondTeamScore);
        points.SetActive(scored > 0);
        pointsText.Text = $"+{scored}";

        // Without points the picture moves to the middle of its column.
        var picture = playerProfilePic.Rect;
        picture.Position = picture.Position with { Y = scored > 0 ? -winnerColumn.Rect.Height * 0.09f - picture.Height / 2 : -winnerColumn.Rect.Height / 2 };

        var quarter = GetQuarter(Actions?.GetActionNumber(result.Id) ?? 0, Actions?.GetNumberOfActions() ?? 0);
        quarterNumberText.ShowNumber("play_quarter", quarter);
    }

    /// <summary>Unlike the card's other texts, these are composed, and do not follow the language by themselves.</summary>
    void WriteNarration()
    {
        playerActionText.Text = RightToLeftMirror.Directed(RichText.Plain(shown?.GetActionText() ?? ""));
        outcomeCommentText.Text = RightToLeftMirror.Directed(RichText.Plain(shown?.GetCommentText() ?? ""));
        if (shown is not null)
            celebration.WriteTitle(shown);
    }

    /// <summary>A passing result shows its number even if the play is the player's own, like the one on the screen.</summary>
    void SetupDriveText(string actionId, bool isPassing)
    {
        if (Actions?.GetAction(actionId) is not { } play)
            return;
        if (!isPassing && play.IsPlayerOwner(PlayerData.UserInfo.UserId))
            driveText.SetLocalizationId("drive_your");
        else
            driveText.ShowNumber("match_play_ordinal", Actions.GetActionNumber(actionId));
    }

    IEnumerator Stage(ResultSequence sequence, ActionNarrationData narration)
    {
        Play(sequence.Clip);
        Bus.Invoke(Event.OnNarrationStarted);
        yield return Wait.Seconds(sequence.OutcomeAt);
        celebration.Play();
        Bus.Invoke(Event.OnNarrationOutcomeStarted, narration.TypeOfPlay);
        yield return Wait.Seconds(sequence.Clip.Length - sequence.OutcomeAt);
        Complete();
    }

    IEnumerator Pass(Action? onFaded)
    {
        Play(fadeAnimation);
        yield return Wait.Seconds(fadeAnimation.Length);
        Complete();
        onFaded?.Invoke();
    }

    void Play(Clip clip)
    {
        isNarrating = true;
        Pose(clip, 0);
        player.Play();
    }

    void Pose(Clip clip, float progress)
    {
        player.Stop();
        player.Clip = clip;
        player.NormalizedTime = progress;
        player.Sample();
    }

    void Complete()
    {
        if (!isNarrating)
            return;
        isNarrating = false;
        Bus.Invoke(Event.OnNarrationCompleted);
    }
}
