/*
 * Shows one card per sample text, to check scripts, rich-text tags and inline pictures side by
 * side. Build creates the cards from a static table, and OnShowStart supplies the pictures that
 * the sprite tags refer to by name.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>Texts in the scripts of all the game's languages and a few more, with rich-text tags and inline pictures.</summary>
sealed class ToolkitTexts : ToolkitPage
{
    /// <summary>
    /// Assigns a static property, so the setting remains after the page is closed, until something
    /// else replaces it.
    /// </summary>
    protected override void OnShowStart() => SpriteSource.ByName = icon => new EnamelPin(icon);
}

sealed class ToolkitTextsLayout : ScreenLayout<ToolkitTexts>
{
    /// <summary>
    /// The order matters: Build aligns the entry at index 3, the Arabic one, to the right. The last
    /// entry passes a name through RichText.Plain, so its tags appear as text.
    /// </summary>
    static readonly (string Title, string Words)[] texts =
    [
        ("Latin", "Fünf Yards für <b>Łódź</b>: <color=#FFD553>señor Ñandú</color> wins <sprite name=energy> 60 and a <size=54>really</size> big cup <sprite name=trophy>"),
        ("Кириллица", "Ещё <color=#A2E653>три минуты</color>, и <b>матч окончен</b>: команда получит 20 <sprite name=gold> и новый шлем <sprite name=helmet>"),
        ("ไทย", "ทีมของเรา<color=#FFD553>ชนะแล้ว</color> รับพลังงาน <sprite name=energy> เพิ่มอีก <b>60</b> ก่อนเริ่มการแข่งขันนัดต่อไป"),
        ("العربية", "فاز فريقنا <b>17</b> مقابل <b>10</b> وحصل على <color=#FFD553>كأس الموسم</color> <sprite name=trophy> قبل نهاية المباراة"),
        ("日本語", "試合開始まであと<b>3分</b>。<color=#A2E653>エネルギー</color><sprite name=energy>を集めて、仲間と一緒に前へ進もう。"),
        ("Names", RichText.Plain("<b>Okoro</b>") + " shows the tags of a name and does not obey them, and Ćirić plays with أمين."),
    ];

    protected override void Build(Node root, ToolkitTexts page)
    {
        var area = root.ContentArea();
        // Cards are 224 high at a pitch of 252, which leaves gaps of 28; the sixth starts at 1260
        // and ends at 1484.
        for (var i = 0; i < texts.Length; i++)
        {
            var card = area.Plate(Plate.Slab, 0, i * 252, 1016, 224, "Card");
            card.Label("", Styles.Heading, 28, 18, 960).WithText(texts[i].Title);
            var style = Styles.Body.Sized(40);
            // Only the words are aligned to the right; the title keeps its place at the left.
            card.Label("", i == 3 ? style.AtRight() : style, 28, 78, 960, 140, Palette.SecondText).WithText(texts[i].Words);
        }
    }
}
