/*
 * Builds the settings popup's nodes and the row templates of its list. Each template creates the
 * nodes of a row and stores them in the fields of the row's component, whose texts and pictures
 * are filled in later. Build creates the frame and the list, and ties each type of row data to its
 * template.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Settings;

sealed class UISettingsPopupLayout : ScreenLayout<UISettingsPopup>
{
    /// <summary>
    /// Besides the template's height, this sets the position of the signed-in mark, at 93 / 2 =
    /// 46.5.
    /// </summary>
    const float RowHeight = 93;
    /// <summary>
    /// Shared by the setting and player templates, so that their buttons line up. With a width of
    /// 200 they run from 744 to 944.
    /// </summary>
    const float ButtonLeft = 744;

    static readonly Template section = ListParts.Row<UIExtraItem>("Section", 60, (row, item) =>
        item.info = row.SectionLine("", 4, 10, 952));

    static readonly Template setting = ListParts.Row<UISettingsItem>("Setting", RowHeight, (row, item) =>
    {
        item.background = row.Fill(name: "Ground").Show(null);
        item.icon = row.Icon("globe", Palette.SecondText, 28, 25, 42);
        var words = row.At(92, 20, 620, 52, "Words");
        // The group lays out both texts in one line with a gap of 24, so the language text needs
        // no position of its own.
        words.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (24, new(0, 0.5f)));
        item.description = words.Fill(name: "Description").Write("", Styles.Line.Sized(38));
        item.extraDescription = words.Fill(name: "Language").Write("language_current", Styles.Line.Sized(38), Palette.SecondText);
        item.languageAvailableNotification = row.Plate(Badge.News, 62, 16, 26, 26, "New");
        item.simpleButton = row.Button(ButtonKind.Quiet, "", ButtonLeft, 9, 200, 70).CoversRow(row);
        item.signedIn = Parts.CheckedWord(row, "options_loggedin", ButtonLeft + 200, RowHeight / 2, Palette.Green.Light);
        // Starts at 744 + 26 = 770, within the space of simpleButton, so the two would overlap if
        // a row showed both.
        item.audioToggle = row.Switch(ButtonLeft + 26, 12).CoversRow(row);
    });

    static readonly Template player = ListParts.Row<UISettingsPlayerItem>("Player", 123, (row, item) =>
    {
        item.background = row.Fill(name: "Ground").Show(null);
        item.profilePic = row.PlayerPic(26, 12, 98, Palette.Yellow.Neutral, opensProfile: false);
        item.name = row.Label("", Styles.Heading, 146, 14, 410);
        // Takes the parent of the returned node, so that the growth and the condition below apply
        // to more than that inner node.
        var guest = row.Tag(new Tag(Palette.Orange.Neutral), "options_guest", 624, 14, Palette.InkOnOrange).Node.Parent!;
        guest.GrowLeft();
        // The condition on LOGIN_TYPE decides whether the tag is visible, which is why
        // UISettingsPlayerItem has no field for it.
        guest.ShownIf("LOGIN_TYPE", "guest");
        var id = row.At(146, 64, 560, 44, "Id");
        id.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (16, new(0, 0.5f)));
        item.userId = id.Fill(name: "Text").Write("options_userid", Styles.Line.Sized(32), Palette.SecondText);
        // Marks the place in the text that the GenericTextReplacement call in
        // UISettingsPlayerItem.Setup fills with the shortened id.
        item.userId.genericReplacementValue = "$";
        item.copyButton = id.Icon("copy", Palette.Chalk, 0, 0, 32).Node.Clickable();
        item.copied = id.Fill(name: "Copied").Write("copy_button_feedback", Styles.Small, Palette.Green.Light).Node;
        item.editButton = row.Button(ButtonKind.Quiet, "menu_edit", ButtonLeft, 24, 200, 70).CoversRow(row);
    });

    static readonly Template version = ListParts.Row<UISettingsVersionItem>("Version", 60, (row, item) =>
        item.description = row.Label("", Styles.Small.Centred(), 30, 18, 900, colour: Palette.QuietText));

    protected override void Build(Node root, UISettingsPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "settings_title", 1670));
        // The data types here are those that UISettingsPopup.Refresh puts in the list; headings
        // arrive as ExtraItemData.
        popup.list = panel.Fill(0, 140, 0, 24, "List").List(8, new Margins(28, 0, 28, 0))
            .Rows<SettingsRow>(setting).Rows<SettingsPlayerRow>(player)
            .Rows<SettingsVersionRow>(version).Rows<ExtraItemData>(section);
        // 164 is the sum of the list's insets above, 140 and 24, so change them together.
        popup.list.FitPanel(panel, 164);
    }
}
