/*
 * Builds the language popup and the template of its rows, which UILanguageItem fills with data.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Settings;

sealed class UILanguagePopupLayout : ScreenLayout<UILanguagePopup>
{
    static readonly Template row = ListParts.Row<UILanguageItem>("Language", 94, (row, item) =>
    {
        item.background = row.Fill(name: "Ground").Show(null);
        // Added after the plain ground so that it is drawn on top of it.
        item.ownBackground = row.Fill(-12, 0, -12, 0, "Own ground").Show(Rows.Own);
        item.flag = row.Picture(null, 20, 18, 78, 58, "Flag");
        // Takes the same place as the flag, since Setup activates only one of the two.
        item.globe = row.Icon("globe", Palette.SecondText, 36, 23, 48).Node;
        item.description = row.Label("", Styles.Line.Sized(40), 124, 27, 580);
        item.simpleButton = row.Button(ButtonKind.Quiet, "menu_select", 744, 9, 200, 70).CoversRow(row);
        item.inUse = Parts.CheckedWord(row, "menu_selected", 944, 47, Palette.GreenOnChalk);
    });

    protected override void Build(Node root, UILanguagePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "options_language", 1618));
        popup.list = panel.Fill(0, 140, 0, 28, "List").List(8, new Margins(28, 14, 28, 14)).Rows<LanguageData>(row);
        // 168 is 140 + 28, the values passed to Fill above.
        popup.list.FitPanel(panel, 168);
    }
}
