/*
 * Lays out a button of each ButtonKind in two sizes, some special forms, and a row of tabs. Build
 * collects the buttons in the page's list, and OnCreated attaches one listener to each, so a
 * button has to be in the list by then to report its clicks. Clicks and tab changes are written to
 * two separate labels.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>Shows every kind of button, and tabs. A click displays the name of the control.</summary>
sealed class ToolkitButtons : ToolkitPage
{
    public List<UIButtonWrapper> buttons = [];
    public UITabSections tabs = null!;
    public LocalizedRichText chosen = null!;
    public LocalizedRichText clicked = null!;

    protected override void OnCreated()
    {
        // The text is read from the node's name at the time of the click, so the names given in
        // Build are what the user sees.
        foreach (var button in buttons)
            button.AddListener(() => clicked.Text = $"{button.Node.Name} was clicked");
        // Tab indices start at 0, so the first of three tabs reads "Tab 1 of 3".
        tabs.OnTabButtonSelected += tab => chosen.Text = $"Tab {tab + 1} of {tabs.TabCount}";
    }

    protected override void OnStarted() => tabs.SetInitialSelection(0);
}

sealed class ToolkitButtonsLayout : ScreenLayout<ToolkitButtons>
{
    protected override void Build(Node root, ToolkitButtons page)
    {
        var area = root.ContentArea();
        page.tabs = area.Tabs<UITabSections>(0, 0, 1016);
        page.tabs.Tab<UITab>("footer_home", "home");
        page.tabs.Tab<UITab>("footer_competitions", "league");
        page.tabs.Tab<UITab>("footer_club", "team");
        page.chosen = area.Label("", Styles.Line.Centred(), 0, 124, 1016, colour: Palette.SecondText);

        var kinds = Enum.GetValues<ButtonKind>();
        for (var i = 0; i < kinds.Length; i++)
        {
            // Fills two columns row by row. For example, i = 3 gives x = 520 and y = 190 + 146 =
            // 336.
            var (x, y) = (i % 2 * 520, 190 + i / 2 * 146);
            page.buttons.Add(area.Button(kinds[i], "menu_play", x, y, 330, 104, "play", $"{kinds[i]}"));
            page.buttons.Add(area.IconButton(kinds[i], "check", x + 360, y + 4, name: $"Small {kinds[i]}"));
        }

        page.buttons.Add(area.Button(ButtonKind.Ok, "collect_label", 0, 940, 1016, 128, "gift", "The large one"));
        page.buttons.Add(area.Button(ButtonKind.Quiet, "menu_view", 0, 1112, 200, 70, name: "The one in a row"));
        page.buttons.Add(area.CaptionButton("play_help", 852, 1112, "The square one"));
        // The index ^1 means the caption button added just before; another Add in between would
        // put the icon on the wrong button.
        page.buttons[^1].look!.content!.Icon("assist", Palette.Chalk, 42, 26, 80);
        area.Switch(260, 1112);
        area.Bar(ProgressBar.Experience, 450, 1126, 360, 44).FillValue = 0.6f;
        page.clicked = area.Label("", Styles.Heading.Centred(), 0, 1330, 1016);
    }
}
