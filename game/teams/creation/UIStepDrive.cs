using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>Shows the steps of a flow as a field on which the ball advances to the end of the current step.</summary>
public sealed class UIStepDrive : Component
{
    const float RollSeconds = 0.4f;

    public Image field = null!;
    public Node ball = null!;

    /// <summary>One for each step, side by side.</summary>
    public List<Node> steps = [];
    public List<LocalizedRichText> captions = [];
    public List<Node> checks = [];

    float from;
    float to;
    float progress = 1;
    int count = 1;

    float Share => float.Lerp(from, to, Ease.Sine.At(progress));

    /// <summary>Shows the first steps of all and marks the current one.</summary>
    public void Show(int step, int stepCount, bool animate)
    {
        count = stepCount;
        (from, to, progress) = (Share, (step + 1f) / count, animate && !Device.ReducedMotion ? 0 : 1);
        foreach (var (i, caption) in captions.Index())
        {
            steps[i].SetActive(i < count);
            caption.GetTMP().Color = i <= step ? Palette.Chalk : Palette.QuietText;
            checks[i].SetActive(i < step);
        }

        Place();
    }

    protected override void OnUpdate()
    {
        if (progress >= 1)
            return;
        progress = Math.Min(1, progress + Time.UnscaledDelta / RollSeconds);
        Place();
    }

    void Place()
    {
        field.Sprite = new DriveField(Share, count);
        ball.Rect.Position = ball.Rect.Position with { X = Math.Min(Share * Rect.Width, Rect.Width - ball.Rect.Width / 2) };
    }
}
