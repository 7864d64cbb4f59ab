/*
 * Builds the attack button from a ball picture and a separate content node with title, hint and
 * laces, so that the content can be moved without redrawing the ball. Build creates the nodes and
 * fills in the component's fields.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>The play screen's large ball-shaped button and its labels.</summary>
public sealed class AttackBall : Component
{
    const float Width = 644;
    const float Height = 250;

    public Image ball = null!;

    /// <summary>The content that moves down with the ball when it is pressed.</summary>
    public Node content = null!;
    public LocalizedRichText title = null!;
    public LocalizedRichText hint = null!;

    public static AttackBall Build(Node parent, float x, float y)
    {
        var node = parent.At(x, y, Width, Height, "Attack");
        return node.Add<AttackBall>(attack =>
        {
            attack.ball = node.Fill(name: "Ball").Show(new AttackButton());
            attack.content = node.Fill(name: "Content");
            // Left inset 62 and width 644 - 124 = 520 keep the text centred on the ball; a new
            // inset needs twice its value subtracted.
            attack.title = attack.content.Label("action_attack", Styles.Title.Sized(112).Centred() with { Tracking = 0.01f }, 62, 73, Width - 124)
                .Shadow(SKColor.Parse("#5A2003"), 5);
            attack.hint = attack.content.Label("slots_hold", Styles.Label.Centred(), 122, 182, Width - 244, colour: SKColor.Parse("#FFE9C9"));
            // Centred by hand: 232 + 180 + 232 = 644, so a change of Width needs a new offset
            // here.
            attack.content.Picture(new Laces(), 232, 30, 180, 40);
        });
    }
}
