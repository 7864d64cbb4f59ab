using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Promotions;

/// <summary>Draws a localized title as a wordmark. A line break in the text separates its two lines.</summary>
public sealed class OfferTitle : UIPromoCustomGfxAbstractBehaviour
{
    public string textId = "";

    public override void SetupCustomGfx()
    {
        var lines = PromoManager.LocalizationDelegate.GetLocalizedString(textId).ToUpperInvariant().Split('\n');
        var (first, second) = (lines.Length > 1 ? lines[0] : " ", lines[^1]);
        // Japanese and Arabic letters are taller than the display font's capitals, and the lines would overlap.
        var isLatin = !second.Any(letter => char.IsLetter(letter) && letter >= 0x250);
        Get<Image>()!.Sprite = new Wordmark(first, second)
        {
            FirstSize = Fitted(first, isLatin ? 176 : 130), SecondSize = Fitted(second, isLatin ? 228 : 150), Edge = isLatin ? 28 : 20, Drop = 12,
            Gap = isLatin ? 0 : 64,
        };
    }

    float Fitted(string line, float size)
    {
        using var outline = Lettering.Line(line, size, italic: true, out var width);
        return size * Math.Min(1, Rect.Width / Math.Max(1, width));
    }
}
