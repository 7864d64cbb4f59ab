/*
 * Builds a pop-up and plays its clip for each gain it is given. The group's alpha decides whether
 * it is seen: Build, Setup and OnDisabled set it to 0, and the clip raises and lowers it. Setup
 * has to come before the first showing, because Build makes the background without a sprite.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>A small pop-up with a contributor's picture and the yards just gained.</summary>
public sealed class UIPlayerScoreFeedback : Component
{
    public const float Width = 176;
    public const float Height = 58;

    /// <summary>
    /// Grows from 0.6 to full size in 0.22 seconds, is opaque after 0.12, and starts to fade at
    /// 1.4.
    /// </summary>
    static readonly Clip showAnimationClip = Clip.Of("yards pop up", 1.7f)
        .Scale("", 0.6f, 1, Ease.OutBack, 0, 0.22f)
        .Fade("", 0, 1, until: 0.12f)
        .Fade("", 1, 0, at: 1.4f);

    public Image bg = null!;
    public UIPlayerPic profilePic = null!;
    public LocalizedRichText yards = null!;
    public ClipPlayer anim = null!;

    /// <summary>The picture is at the outer end.</summary>
    public static UIPlayerScoreFeedback Build(Node parent, float x, bool isLeft)
    {
        var bg = parent.Picture(null, x, 0, Width, Height, isLeft ? "Left gain" : "Right gain");
        var node = bg.Node;
        node.Add<Group>().Alpha = 0;
        return node.Add<UIPlayerScoreFeedback>(popup =>
        {
            popup.bg = bg;
            popup.anim = node.Add<ClipPlayer>();
            popup.profilePic = node.PlayerPic(isLeft ? 0 : Width - Height, 0, Height);
            // The text is 176 - 58 - 12 = 106 wide, which leaves 12 free at the end away from the
            // picture.
            popup.yards = node.Label("", Styles.Heading.Sized(42).Centred(), isLeft ? Height : 12, 0, Width - Height - 12, Height);
        });
    }

    /// <summary>Sets the side's colour, and hides the pop-up until it is shown.</summary>
    public void Setup(Hue colour)
    {
        bg.Sprite = new Plate(new(colour.Neutral, colour.Dark), Height / 2) { Border = new(3, colour.Lighter), Shadow = new(4, 4, 0.4f) };
        // The clip is stopped first, since a running one would overwrite the alpha set next.
        anim.Stop();
        Get<Group>()!.Alpha = 0;
    }

    public void ShowWithData(ActionEventData push)
    {
        profilePic.Setup(new ProfilePicData(push.PlayerId));
        yards.Text = "+" + GrammaticalUtils.ConvertToSeparatedString(push.Yards);
        // A gain that arrives during the clip restarts it with the new player and amount.
        anim.Stop();
        anim.Play(showAnimationClip);
    }

    protected override void OnDisabled() => Get<Group>()!.Alpha = 0;
}
