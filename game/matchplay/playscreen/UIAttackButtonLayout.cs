/*
 * Builds the attack button's node tree in code and hands the pieces to the UIAttackButton that
 * animates them. Glows and lip hang on the fixed outer node, while leather, texts and laces hang
 * on the ball node, so only the latter group moves during a press.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

static class UIAttackButtonLayout
{
    const float Width = 644;
    const float Height = 250;

    /// <summary>The ball sinks until two units of its lip show.</summary>
    const int Travel = 16;

    public static UIAttackButton Build(Node parent, float x, float y)
    {
        var node = parent.At(x, y, Width, Height, "AttackButton");
        node.Add<NonDrawingGraphic>();
        return node.Add<UIAttackButton>(attack =>
        {
            // Both glows share this look; the record copy below changes only the glow strength for
            // auto-attack.
            var glow = new AttackButton { HasLip = false, HasLeather = false };
            attack.swooshEffectGroup = node.Fill(name: "Glow").Show(glow).Node;
            attack.autoEffectGroup = node.Fill(name: "AutoGlow").Show(glow with { Glow = 5 }).Node.Playing(Motions.Live);
            attack.autoEffectGroup.SetActive(false);
            var lip = node.Fill(name: "Lip").Show(new AttackButton { Glow = 0, HasLeather = false });

            // Negative because the button adds this to the ball's y to sink it. A full press moves
            // it by -16, a limited one by -16 / 3, which integer division makes -5.
            attack.animationDelta = -Travel;
            attack.button = node.Fill(name: "Ball");
            var leather = attack.button.Show(new AttackButton { Glow = 0, HasLip = false });
            var title = Styles.Title.Sized(UIAttackButton.TitleSize).Centred() with { Tracking = 0.01f };
            attack.attackText = attack.button.Label("action_attack", title, 160, 73, Width - 320).Shadow(Palette.Rgb(0x5A2003), 5);
            attack.descriptionText = attack.button.Label("slots_hold", Styles.Label.Centred(), 162, 182, Width - 324, colour: Palette.Rgb(0xFFE9C9));
            var laces = attack.button.Picture(new Laces(), 232, 30, 180, 40);

            attack.uiGrayScaleHandler = node.Add<UIGrayScale>(grey =>
            {
                grey.material = UIGrayScale.Locked;
                // The glows are left out because locking the button already switches them off.
                grey.objects = [lip, leather, laces];
                grey.texts = [attack.attackText.GetTMP(), attack.descriptionText.GetTMP()];
            });
        });
    }
}
