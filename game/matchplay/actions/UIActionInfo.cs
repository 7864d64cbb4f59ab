/*
 * Shows one unresolved play for UIActionItem, which owns a compact and a detailed instance. Setup
 * must come first, as it fixes the player's side, on which the colours in SetScore depend. After
 * that, scores and clock change separately. The optional parts are null in a form that lacks them,
 * hence the conditional calls.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The card of an unresolved play, in its compact or its detailed form. Only the detailed one has a bar and a clock.</summary>
public sealed class UIActionInfo : Component
{
    public enum ActionButtonType { Play, Assist, None }

    static readonly Plate selected = Plate.Slab with { Outline = new(5, Palette.Chalk), Lip = new(13, Palette.SlabLip) };

    public Image bg = null!;
    public LocalizedRichText title = null!;
    public UIActionTeam firstTeam = null!;
    public UIActionTeam secondTeam = null!;
    public UIButtonWrapper playButton = null!;

    /// <summary>Counts down to the start of the play.</summary>
    public LocalizedRichText startText = null!;

    public LocalizedRichText? timerText;
    public Node? liveTag;
    public UIScoreProgressBar? barScript;
    public UIPlayerScoreFeedbackSection? playerScoreFeedback;

    /// <summary>
    /// The number last written to either clock, or null when the next one must be written in any
    /// case.
    /// </summary>
    int? shownSeconds;
    bool isLeftTeam;

    public void Setup(ActionData play, int number, bool isLive, bool isSelected)
    {
        // False also when the player belongs to neither team; the first team is then red and the
        // second blue.
        isLeftTeam = play.FirstTeam.TeamId == PlayerData.UserInfo.TeamId;
        // Rows are reused and both clocks share this value, so without the reset a new play or
        // phase with an equal number would keep an old text.
        shownSeconds = null;
        // Live wins over selected: a running play that is selected gets the live plate.
        bg.Sprite = isLive ? Plate.Live : isSelected ? selected : Plate.Slab;
        liveTag?.SetActive(isLive);
        title.ShowNumber("match_play_ordinal", number);
        barScript?.SetLeftTeam(isLeftTeam);
        playerScoreFeedback?.Setup(isLeftTeam);
        // Comes after isLeftTeam is set. The score is placed at once, since animating from a
        // previous play's score would mislead.
        SetScore(play, instant: true);
    }

    public void SetScore(ActionData play, bool instant)
    {
        barScript?.SetScore(play, instant);
        // The player's own team is blue on either side: if it is the second team, the first is
        // red.
        firstTeam.Setup(play.FirstTeam, (isLeftTeam ? Palette.Blue : Palette.Red).Light);
        secondTeam.Setup(play.SecondTeam, (isLeftTeam ? Palette.Red : Palette.Blue).Light);
    }

    public void EnableButton(ActionButtonType type, bool interactable)
    {
        playButton.Node.SetActive(type != ActionButtonType.None);
        playButton.SetText(type == ActionButtonType.Play ? "menu_play" : "play_assist");
        playButton.Interactable = interactable;
    }

    public void UpdateTimerText(int seconds)
    {
        // Called on every update, so the text is rewritten only when the whole second changes.
        if (!SwitchTimer(isRunning: true, seconds))
            timerText?.Text = Countdowns.Clock(seconds);
    }

    public void ShowTimeToStart(int seconds)
    {
        if (!SwitchTimer(isRunning: false, seconds))
            startText.GenericTextReplacement(Countdowns.Clock(seconds));
    }

    public void HideTimer()
    {
        timerText?.Node.SetActive(false);
        // Hides the parent, so that whatever surrounds the start text goes with it.
        startText.Node.Parent!.SetActive(false);
    }

    /// <summary>Returns whether these seconds are shown already.</summary>
    bool SwitchTimer(bool isRunning, int seconds)
    {
        // The visibility is set on each call, even when the seconds are unchanged, which also
        // undoes HideTimer.
        timerText?.Node.SetActive(isRunning);
        startText.Node.Parent!.SetActive(!isRunning);
        var isShown = shownSeconds == seconds;
        shownSeconds = seconds;
        return isShown;
    }
}
