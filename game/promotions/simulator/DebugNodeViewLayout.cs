/*
 * Creates the simulator's controls at fixed offsets from the top and stores them in the fields of
 * a new DebugNodeView. That view's OnCreated subscribes to them, so they must be assigned before
 * it runs. The legend comes from DebugNodeView.Legend, and the area below it receives the boxes
 * later, in BuildBoxes.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Promotions;

/// <summary>Builds the flow simulator. It is a developer's tool, so its texts are not localized.</summary>
public static class DebugNodeViewLayout
{
    const float Width = 1016;
    const float Half = 496;
    const float Right = Width - Half;

    /// <summary>Fills a node that is 1016 units wide.</summary>
    public static DebugNodeView Build(Node root) => root.Add<DebugNodeView>(view =>
    {
        view.startDate = root.FormField("StartDate", "", 0, 0, Half, 88).input;
        view.endDate = root.FormField("EndDate", "", Right, 0, Half, 88).input;
        view.timeSlider = TimeSlider(root, 112);
        view.currentDate = root.FormField("CurrentDate", "", 0, 180, Half, 88).input;
        view.resetButton = Button(root, ButtonKind.Danger, "Reset", 180);
        view.events = root.FormDropDown("Events", "attack", 0, 290, 690, []);
        view.postButton = Button(root, ButtonKind.Ok, "Post", 296);
        // Three columns, 344 apart, fill the width: 2 * 344 + 328 = 1016. Entry 4 lands at x 344,
        // y 470. The second row ends at 516, above the area at 546; a third would overlap it.
        foreach (var (i, (name, colour)) in DebugNodeView.Legend.Index())
            root.Plate(new Plate(colour, 12), i % 3 * 344, 414 + i / 3 * 56, 328, 46, name).Caption(name, 14, 0, 300);

        var area = root.Fill(0, 546, 0, 0, "Area");
        area.Add<NonDrawingGraphic>();
        area.Add<Mask>();
        // The handle moves the child "Boxes" and not the area, so panning shifts the content while
        // the mask stays in place.
        view.area = area.Add<SimulationHandle>(handle => handle.moved = area.Fill(name: "Boxes"));
    });

    internal static Text Caption(this Node parent, string words, float x, float y, float width) =>
        parent.At(x, y, width, 44, "Text").Add<Text>(text =>
        {
            text.Style = Styles.Small.Sized(28);
            text.Color = Palette.Chalk;
            // Text takes no hits, so that a press on a line reaches the box behind it.
            text.TakesHits = false;
            text.Content = words;
        });

    static UIButtonWrapper Button(Node root, ButtonKind kind, string caption, float y)
    {
        var button = root.Button(kind, "", Width - 300, y, 300, 88, name: caption);
        button.textComponent!.Text = caption;
        return button;
    }

    static Slider TimeSlider(Node root, float y)
    {
        var track = root.Picture(new Well(22), 22, y, Width - 44, 44, "Time");
        track.TakesHits = true;
        var handle = track.Node.Middle(56, 56, name: "Handle").Show(new Plate(Palette.Yellow.Neutral, 28));
        return track.Node.Add<Slider>(slider => slider.Handle = handle.Node);
    }
}
