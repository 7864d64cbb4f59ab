/*
 * Draws a play's split from a single share between 0 and 1, which is kept in the bar's sprite
 * along with the side of the local player's team. Look reads that picture and writes back an
 * altered copy, and Fill does the same for the share alone. SetScore changes the amounts at once,
 * then either sets the share or starts a routine that moves it. Both ways stop the routine in
 * Running first, so that two never write the share together.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>A bar split by the two teams' shares of a play's yards, with both amounts. The local player's team is blue.</summary>
public class UIScoreProgressBar : Component
{
    const float LerpTime = 1;

    static readonly SKColor textShadow = Palette.Night.Fade(0.5f);

    public Image bar = null!;
    public LocalizedRichText leftScore = null!;
    public LocalizedRichText rightScore = null!;

    /// <summary>Arrows in each team's direction of attack. Thin bars have none.</summary>
    public Image? leftIcon;

    public Image? rightIcon;

    /// <summary>The smallest change of the share, in percentage points, that moves the bar.</summary>
    public int minimumPercentageDifferenceForAnimation = 5;

    public event Action? OnLerpCompleted;

    /// <summary>Whether the local player's team is on the left.</summary>
    public bool IsLeftTeam => !Look.OwnAtRight;

    protected Routine? Running { get; set; }

    /// <summary>
    /// The getter needs a ShareBar as the sprite's picture, which Build provides. Giving the bar
    /// another kind of picture makes the cast fail.
    /// </summary>
    protected ShareBar Look
    {
        get => (ShareBar)bar.Sprite!.Picture;
        set => bar.Sprite = value;
    }

    protected float Fill
    {
        get => Look.Share;
        set => Look = Look with { Share = value };
    }

    public static UIScoreProgressBar Build(Node parent, float x, float y, float width, float height) =>
        Build<UIScoreProgressBar>(parent, x, y, width, height);

    public float GetHomePossess() => Fill;

    public float GetAwayPossess() => 1 - Fill;

    /// <summary>Colours the local player's side blue and the other one red.</summary>
    public void SetLeftTeam(bool isLeftTeam) => Look = Look with { OwnAtRight = !isLeftTeam };

    public virtual void SetScore(ActionData action, bool instant)
    {
        ShowScores(action);
        var share = action.GetNormalizedAdvantagePossessionPercentage();
        if (instant || !IsOn)
            SetStartingFillValue(share);
        else if (Math.Abs(Fill - share) >= minimumPercentageDifferenceForAnimation / 100f)
            StartBarLerp(share);
    }

    /// <summary>
    /// Starts from the share drawn now, so a new target during a move causes no jump. The
    /// interrupted move calls neither its own onEnd nor OnLerpCompleted.
    /// </summary>
    public void StartBarLerp(float end, Action? onEnd = null)
    {
        Stop(Running);
        Running = StartRoutine(Lerp(Fill, end, onEnd));
    }

    /// <summary>
    /// The share stays wherever the move had brought it.
    /// </summary>
    public void StopBarLerp(bool resetOverlays)
    {
        Stop(Running);
        if (resetOverlays)
            Look = Look with { OwnFlash = 0 };
    }

    public void SetStartingFillValue(float fill)
    {
        Stop(Running);
        Fill = fill;
    }

    protected static T Build<T>(Node parent, float x, float y, float width, float height) where T : UIScoreProgressBar, new()
    {
        // The detailed card's bar, 62 high, gets arrows. They take 22 to 56 from each end, so the
        // amounts start at 65; without arrows they start at 16.
        var hasIcons = height > 50;
        var image = parent.Picture(new ShareBar(0.5f) { Reserve = hasIcons ? 150 : 76 }, x, y, width, height, "Share");
        var node = image.Node;
        RightToLeftMirror.Exclude(node);
        var (style, inset) = (Styles.Heading.Sized(hasIcons ? 46 : 30), hasIcons ? 65 : 16);
        return node.Add<T>(made =>
        {
            made.bar = image;
            made.leftScore = node.Label("", style, inset, 0, 300, height, name: "Left yards").Shadow(textShadow, 2);
            made.rightScore = node.Label("", style.AtRight(), width - inset - 300, 0, 300, height, name: "Right yards").Shadow(textShadow, 2);
            if (!hasIcons)
                return;
            made.leftIcon = node.Icon("progression", Palette.Chalk, 22, height / 2 - 17, 34);
            made.rightIcon = node.Icon("progression", Palette.Chalk, width - 56, height / 2 - 17, 34);
            // Replaces the sprite with the same arrow turned round, so that it points against the
            // left one.
            made.rightIcon.Sprite = new Icon("progression", SKColors.White) { Turned = 180 };
        });
    }

    protected void ShowScores(ActionData action)
    {
        leftScore.Text = action.FirstTeam.GetCurrentPointsShortenedFormula();
        rightScore.Text = action.SecondTeam.GetCurrentPointsShortenedFormula();
    }

    /// <summary>
    /// Moves evenly over one second. The event and then onEnd follow one step after the share has
    /// reached its end.
    /// </summary>
    IEnumerator Lerp(float start, float end, Action? onEnd)
    {
        yield return Tween.Over(LerpTime, progress => Fill = float.Lerp(start, end, progress));
        yield return null;
        OnLerpCompleted?.Invoke();
        onEnd?.Invoke();
    }
}
