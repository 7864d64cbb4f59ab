/*
 * Builds the credits popup and the paragraph template that its list repeats for each text.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Settings;

sealed class UICreditsPopupLayout : ScreenLayout<UICreditsPopup>
{
    static readonly Template paragraph = ListParts.Row<UIExtraItem>("Paragraph", 0, (row, item) =>
    {
        row.Add<VerticalGroup>(group => group.ExpandWidth = true);
        item.info = row.Fill(name: "Text").Write("", Styles.Body.Sized(40).Centred());
    });

    protected override void Build(Node root, UICreditsPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "options_credits", 900));
        popup.list = panel.Fill(0, 140, 0, 28, "List").List(40, new Margins(68, 30, 68, 40)).Rows<ExtraItemData>(paragraph);
        // 168 is the 140 and 28 passed to Fill above, so the three numbers must change together.
        popup.list.FitPanel(panel, 168);
    }
}
