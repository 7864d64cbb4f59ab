/*
 * Builds a message plate in the footer and plays a three-second clip on it at each call of Show.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>Tells for a moment why the footer is locked during the last spin of an academy training.</summary>
public sealed class UITrainingTutorialFooterContextualMessage : Component
{
    /// <summary>
    /// Grows to full size within 0.25 s, stays so until 2.75 s and is back at scale 0 at 3 s.
    /// </summary>
    static readonly Clip appears = Clip.Of("footer message appears", 3)
        .Scale("", 0, 1, Ease.OutBack, 0, 0.25f)
        .Scale("", 1, 0, Ease.OutCubic, 2.75f, 3);

    public ClipPlayer animation = null!;

    public static UITrainingTutorialFooterContextualMessage Build(Node footer)
    {
        var plate = footer.Plate(Plate.Slab with { Border = new(4, Palette.Chalk) }, 32, 12, 1016, 140, "Message");
        plate.Fill(24, 4, 24, 4, "Text").Write("tutorial_footer_last_turn", Styles.Body.Sized(44).Centred() with { Place = TextPlace.Middle }, Palette.Chalk);
        var animation = plate.Add<ClipPlayer>(player => player.Clip = appears);
        return plate.Add<UITrainingTutorialFooterContextualMessage>(message => message.animation = animation);
    }

    public void Show()
    {
        // A call while the clip runs is ignored, so repeated calls do not restart the message.
        if (!animation.IsPlaying)
            animation.Play();
    }

    /// <summary>
    /// Keeps the plate invisible until the first Show.
    /// </summary>
    protected override void OnEnabled() => Rect.Scale = Vector3.Zero;
}
