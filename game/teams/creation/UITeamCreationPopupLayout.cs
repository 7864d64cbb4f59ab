/*
 * Builds the nodes of the team popup and assigns them to UITeamCreationPopup, its panels, the
 * preview and the step display. The title, steps, preview, Back button and loading panel are
 * shared, while each panel fills the body and leaves the space of the shared parts free. Positions
 * are therefore tied across methods: the preview ends at 262 + 218 = 480, and each panel's content
 * starts below that. Most texts and pictures that depend on the team start empty and are set by
 * the components.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Social;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UITeamCreationPopupLayout : ScreenLayout<UITeamCreationPopup>
{
    const float Margin = 28;
    const float Width = PopupFrame.Width - 2 * Margin;
    const int MaxDescriptionLength = 80;

    /// <summary>
    /// Tiles are 308 wide and start every 326, which leaves gaps of 18; the second spans 326 to
    /// 634.
    /// </summary>
    static readonly Template logoRow = ListParts.Row<UITeamLogoRowItem>("Crests", 204, (row, item) =>
        item.teamLogos = [.. Enumerable.Range(0, UITeamCustomizationLogoSelectionPanel.LogosPerRow).Select(i => LogoTile(row.At(i * 326, 0, 308, 204)))]);

    protected override void Build(Node root, UITeamCreationPopup popup)
    {
        var frame = PopupFrame.Titled(root, "team_create_title", 1300);
        var panel = popup.frame = popup.Frame(frame);
        popup.title = frame.Title!;
        // The captions follow the order of popup.panels below, because the popup passes a panel's
        // index as the step. Change both together.
        popup.drive = Drive(panel.At(32, 146, 952, 76, "Steps"), "team_step_team", "team_step_crest", "team_step_friends");
        // The steps lie in the panel and not in the body, so that an edit can hide them and move
        // the body up into their place.
        var body = popup.body = panel.Fill(name: "Body");
        popup.preview = Preview(body.At(Margin, 262, Width, 218, "Preview"));
        popup.panels = [BasicInfo(body.Fill(name: "Basics")), LogoSelection(body.Fill(name: "Crests")), InviteFriends(body.Fill(name: "Friends"))];
        popup.panels.ForEach(step => step.panelsHandler = popup);
        var back = panel.AcrossBottom(48, 116, "Way back");
        back.Add<RightToLeftMirror>();
        popup.backButton = back.IconButton(ButtonKind.Quiet, "back", Margin, 0, 116, name: "Back");
        // Added last and starting at 136, it lies over the steps, the body and the Back button,
        // but leaves the title free.
        popup.loadingPanel = panel.Fill(0, 136, 0, 0, "Pending").Busy(new(0, 0, 48, 48));
    }

    static UIStepDrive Drive(Node node, params string[] captionIds) => node.Add<UIStepDrive>(drive =>
    {
        node.Add<RightToLeftMirror>();
        drive.field = node.Fill(name: "Field").Show(null);
        var steps = node.Fill(name: "Captions");
        steps.Add<HorizontalGroup>(group => group.ExpandWidth = group.ExpandHeight = true);
        // Each pass adds one entry to steps, checks and captions. UIStepDrive reads all three with
        // the same index, so they must stay equally long.
        foreach (var captionId in captionIds)
        {
            var line = steps.Flow(0, 0, 0, 76);
            (line.Get<HorizontalGroup>()!.Alignment, line.Get<HorizontalGroup>()!.Padding) = (new(0.5f), new Margins(30, 0, 30, 0));
            // All steps get the same width, regardless of their text.
            line.Add<LayoutElement>(element => element.MinWidth = element.PreferredWidth = 0);
            drive.steps.Add(line);
            drive.checks.Add(line.FlowIcon("check", Palette.Chalk, 34).Node);
            drive.captions.Add(line.FlowText(captionId, Styles.Label.Sized(42)).Shadow(Palette.Night.Fade(0.4f)));
        }

        var path = node.Fill(name: "Path");
        // The ball is centred vertically, as (76 - 46) / 2 = 15. Its X of 0 is only a start, since
        // UIStepDrive.Place sets it. The path comes after the captions, so the ball rolls over
        // them.
        drive.ball = path.Picture(new Ball(), 0, 15, 74, 46, "Ball").Node;
        // UIStepDrive only calculates from left to right. Flipping the field and the path turns
        // turf and ball together for right-to-left languages.
        RightToLeftMirror.Flip(drive.field.Node);
        RightToLeftMirror.Flip(path);
    });

    static UITeamPreview Preview(Node node) => node.Add<UITeamPreview>(preview =>
    {
        node.Show(Plate.Slab);
        node.Add<RightToLeftMirror>();
        preview.wash = node.Fill(name: "Wash").Show(null);
        preview.previousWash = node.Fill(name: "Previous wash").Show(null);
        // The previous wash lies over the current one and starts transparent, so at first only the
        // current one is visible.
        preview.previousWashGroup = preview.previousWash.Node.Add<Group>(group => group.Alpha = 0);
        preview.crest = node.Picture(null, 34, 20, 150, 175, "Crest");
        preview.teamName = node.Label("", Styles.Title, 216, 36, 716).Shadow(Palette.Night.Fade(0.5f), 4);
        var facts = node.Flow(216, 134, 716, 46, 14);
        var style = Styles.Line with { Weight = 700 };
        preview.flag = facts.FlowFlag(52);
        preview.access = facts.FlowText("", style);
        preview.level = facts.FlowText("team_from_level_value", style);
    });

    static UITeamCustomizationPanel BasicInfo(Node node) => node.Add<UITeamCustomizationBasicInfoPanel>(panel =>
    {
        const float half = (Width - 24) / 2;
        // The second column ends at second + half = Margin + Width, flush with the full-width
        // fields above.
        const float second = Margin + half + 24;
        node.Add<RightToLeftMirror>();
        // Heights include the 116 of the step display. EnablePanel subtracts them in an edit, so
        // this panel then gets 1174.
        panel.popupHeight = 1290;
        node.FormLabel("team_name", Margin, 514, 700);
        panel.nameLength = FieldLength(node, 526);
        panel.newTeamNameField = node.FormField("Name", "team_name_hint", Margin, 566, Width);
        panel.errorMessage = node.Label("", Styles.Line.Sized(34), Margin + 4, 682, Width, colour: Palette.Red.Lighter, name: "Error").Taking("$");
        node.FormLabel("team_description", Margin, 724, 700);
        panel.descriptionLength = FieldLength(node, 736);
        panel.newTeamDescriptionField = node.FormField("Description", "team_description_hint", Margin, 776, Width);
        panel.newTeamDescriptionField.input.Limit = MaxDescriptionLength;
        node.FormLabel("team_who_can_join", Margin, 922, half);
        panel.teamStatusDropdown = node.FormDropDown("Access", "unlock", Margin, 974, half, ["team_open_to_all", "team_by_application"]);
        // Looks the icon up by its node name, so the drop-down has to keep a child called "Icon"
        // with an Image.
        panel.padlock = panel.teamStatusDropdown.Node.Find("Icon")!.Get<Image>()!;
        node.FormLabel("team_from_level", second, 922, half);
        // The first entry of Levels is replaced by the text for any level and the rest become
        // texts such as "10+", so option i matches Levels[i].
        panel.teamLevelDropdown = node.FormDropDown(
            "Level", "experience", second, 974, half, ["team_any_level"], [.. UITeamCustomizationBasicInfoPanel.Levels.Skip(1).Select(level => $"{level}+")]);
        panel.nextButton = node.AcrossBottom(48, 116, "Buttons").Button(ButtonKind.Ok, "team_next_crest", Margin, 0, Width, 116);
        panel.nextButton.look!.content!.FlowIcon("arrow", Palette.InkOnGreen, 44);
    });

    /// <summary>
    /// The right-aligned counter ends 4 before the field's right edge: Width + Margin - 204 + 200.
    /// </summary>
    static LocalizedRichText FieldLength(Node node, float y) =>
        node.Label("", Styles.Small.AtRight(), Width + Margin - 204, y, 200, colour: Palette.QuietText);

    static UITeamCustomizationPanel LogoSelection(Node node) => node.Add<UITeamCustomizationLogoSelectionPanel>(panel =>
    {
        // Leaves room for the shared Back button, which ends at Margin + 116 = 144; the buttons
        // here start at 168. The first panel can use the full width, because Back is hidden there.
        const float left = Margin + 140;
        panel.popupHeight = 1704;
        panel.listAdapter = node.Fill(0, 496, 0, 228, "List").List(22, new Margins(Margin, 20, Margin, 20)).Rows<TeamLogoRowData>(logoRow);
        panel.takeoverNote = node.AcrossBottom(178, 44, "Takeover");
        panel.takeoverNote.Fill(Margin, 0, Margin, 0).Write("team_create_takeover", Styles.Line.Sized(34).Centred(), Palette.SecondText);
        // The error covers 176 to 240 from the bottom and the takeover note 178 to 222, so only
        // one of them can be shown at a time.
        var error = panel.errorSection = node.AcrossBottom(176, 64, "Error");
        error.Fill(Margin, 0, Margin, 0).Show(new Plate(Palette.Red.Darker, 20));
        error.Fill(Margin, 0, Margin, 0).Write("team_create_error_not_enough_gold", Styles.Line.Sized(34).Centred(), Palette.Red.Lighter);
        var buttons = node.AcrossBottom(48, 116, "Buttons");
        buttons.Add<RightToLeftMirror>();
        // Save and create share one rectangle, so the panel must show just the one that fits the
        // flow.
        panel.confirmEditButton = buttons.Button(ButtonKind.Ok, "menu_save", left, 0, Width + Margin - left, 116);
        panel.nextButton = buttons.Button(ButtonKind.Ok, "team_create_confirm", left, 0, Width + Margin - left, 116);
        var content = panel.nextButton.look!.content!;
        content.Picture(new EnamelPin("gold"), 0, 0, 72).InFlow(72, 72);
        panel.cost = content.FlowText("", Styles.Button.Sized(58), Palette.InkOnGreen);
    });

    static UITeamCustomizationPanel InviteFriends(Node node) => node.Add<UITeamCustomizationInviteFriendsPanel>(panel =>
    {
        panel.popupHeight = 1480;
        // The column heads end at 504 + 44 = 548, where the list begins, and both use Margin at
        // the sides so that heads and rows line up.
        UIFriendsItem.Columns(node.At(Margin, 504, Width, 44, "Columns"));
        panel.listAdapter = node.Fill(0, 548, 0, 184, "List").List(8, new Margins(Margin, 4, Margin, 12)).Rows<FriendData>(UIFriendsItem.Row);
        panel.nextButton = node.AcrossBottom(48, 116, "Buttons").Button(ButtonKind.Ok, "friends_invite_all", Margin, 0, Width, 116);
    });

    /// <summary>
    /// The order sets the layers: ground, mark of the chosen tile, then the crest. The check badge
    /// sticks out 10 at the top and 250 + 64 - 308 = 6 at the right, which the list's top margin of
    /// 20 and the gap of 18 between tiles leave room for.
    /// </summary>
    static UITeamLogoItem LogoTile(Node tile) => tile.Add<UITeamLogoItem>(item =>
    {
        tile.Fill(name: "Ground").Show(Plate.Slab);
        item.glowGo = tile.Fill(name: "Chosen");
        item.glowGo.Show(Plate.Claimable with { Corners = 32 });
        item.glowGo.Plate(new Plate(Palette.Green.Neutral, 32) { Outline = new(4, Palette.Chalk) }, 250, -10, 64, 64).Icon("check", Palette.InkOnGreen, 13, 13, 38);
        item.logoIcon = tile.Picture(null, 86, 22, 136, 159, "Crest");
        item.selectButton = tile.Clickable(shrinks: false);
        item.player = tile.Add<ClipPlayer>();
    });
}
