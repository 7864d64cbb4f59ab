using System.Collections;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A faded pin at the edge of the training field, for the nearest rival of a neighbouring stadium.</summary>
public sealed class UITrainingGhost : Component
{
    public const float GHOST_PIN_ALPHA = 0.45f;

    const float FadeSeconds = 0.25f;

    public UIPlayerPin pin = null!;
    public Group group = null!;

    Routine? fade;

    /// <summary>The rival that is shown or fading in; null if there is none.</summary>
    public string? PlayerId { get; private set; }

    public static UITrainingGhost Build(Node field, float x, float foot, float width)
    {
        var node = field.At(x, foot, 0, 0, "Ghost");
        return node.Add<UITrainingGhost>(ghost =>
            (ghost.pin, ghost.group) = (UIPlayerPin.Build(node, 0, 0, width, isNamed: false), node.Add<Group>(group => group.Alpha = 0)));
    }

    /// <summary>Cross-fades to the rival at an index of the leaderboard, or fades out if there is none.</summary>
    public void Show((int Index, TrainingRankedUserData? User) rival)
    {
        var (index, user) = rival;
        if (user?.Id != PlayerId)
        {
            PlayerId = user?.Id;
            Stop(fade);
            fade = StartRoutine(CrossFade(user is null ? null : new PinContent(user.Id, "", user.DisplayName, user.Score, Rank: (uint)index + 1)));
        }
        else if (user is not null && pin.CurrentContent.PlayerId == user.Id)
            pin.SetScore(user.Score);
    }

    protected override void OnDisabled() => (PlayerId, group.Alpha) = (null, 0);

    IEnumerator CrossFade(PinContent? content)
    {
        while (group.Alpha > 0)
        {
            group.Alpha = Math.Max(0, group.Alpha - Time.Delta * GHOST_PIN_ALPHA / FadeSeconds);
            yield return null;
        }

        if (content is null)
            yield break;
        pin.InitPlayerPin(content.Value, 1, UIPlayerPin.ReferenceFieldHeight, null);
        pin.SetColors(FieldPin.Ghost);
        while (group.Alpha < GHOST_PIN_ALPHA)
        {
            yield return null;
            group.Alpha = Math.Min(GHOST_PIN_ALPHA, group.Alpha + Time.Delta * GHOST_PIN_ALPHA / FadeSeconds);
        }
    }
}
