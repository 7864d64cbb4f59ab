/*
 * Drives the promo engine's clock from a slider or typed dates and draws the live state of the
 * offers. Until Simulate has been called, OnUpdate does nothing. Simulate loads the offers, sets
 * the time range and builds the boxes; from then on OnUpdate sends currentTimestamp to PromoSystem
 * and repaints the boxes. The slider and the date fields write to the timestamp fields, which
 * ShowTimes copies back to the controls.
 */
using System.Globalization;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>
/// A tool for campaign authors. It shows each offer as a box coloured by its state, moves the engine's clock along a slider and
/// publishes events. <see cref="DebugNodeViewLayout"/> builds it.
/// </summary>
public sealed class DebugNodeView : Component
{
    const string DateFormat = "yyyy-MM-dd HH:mm:ss";
    const float BoxWidth = 496;
    const float LinkWidth = 320;
    const float RowHeight = 44;
    const float Gap = 24;

    public InputField startDate = null!;
    public InputField endDate = null!;
    public InputField currentDate = null!;
    public Slider timeSlider = null!;
    public DropDown events = null!;
    public UIButtonWrapper resetButton = null!;
    public UIButtonWrapper postButton = null!;
    public SimulationHandle area = null!;

    /// <summary>
    /// Rows holds only the trigger lines, without the offer's name, so that they pair up with
    /// DescribeTriggers. Link boxes are not in this list and are never repainted.
    /// </summary>
    readonly List<(SimulationNode Model, Image Plate, Text[] Rows)> boxes = [];
    SimulationSystem? simulation;
    long startTimestamp;
    long endTimestamp;
    long currentTimestamp;

    /// <summary>The name and colour of each <see cref="OfferState"/> in order, and last those of an interrupted or missing offer.</summary>
    public static (string Name, SKColor Colour)[] Legend { get; } =
    [
        ("NotStarted", Palette.Grey.Dark), ("WaitStartTrigger", Palette.Yellow.Dark), ("Active", Palette.Green.Dark),
        ("WaitWakeUpTrigger", Palette.Orange.Dark), ("Killed", Palette.Red.Dark), ("Interrupted", Palette.Blue.Dark),
    ];

    /// <summary>
    /// The order matters: Initialize creates the nodes, Refresh reads their triggers and links, and
    /// BuildBoxes sizes and places the boxes from both.
    /// </summary>
    public void Simulate(SimulationSystem system)
    {
        simulation = system;
        startTimestamp = currentTimestamp = PromoManager.GetTimestamp();
        endTimestamp = PromoManager.ToTimestamp(WallClock.Now.AddMonths(2));
        system.Initialize(PromoSystem.Instance);
        system.Refresh();
        events.Options = [.. system.KnownEvents];
        BuildBoxes(system);
        ShowTimes();
    }

    protected override void OnCreated()
    {
        startDate.EditEnded.Add(() => ReadDate(startDate, ref startTimestamp));
        endDate.EditEnded.Add(() => ReadDate(endDate, ref endTimestamp));
        currentDate.EditEnded.Add(() => ReadDate(currentDate, ref currentTimestamp));
        timeSlider.ValueChanged.Add(OnSliderMoved);
        resetButton.AddListener(Reset);
        // Skip and Take yield the chosen event, or an empty sequence if there are no options,
        // where an index would throw.
        postButton.AddListener(() => PromoEventDispatcher.PublishPromoEvents(events.Options.Skip(events.Value).Take(1)));
        area.Pressed += () => simulation?.SelectedNode = null;
    }

    protected override void OnUpdate()
    {
        if (simulation is null)
            return;
        PromoSystem.Instance.SetCurrentTimestamp(currentTimestamp, force: false);
        foreach (var (model, plate, rows) in boxes)
        {
            // The state's number is the index into Legend, so a change to the order of OfferState
            // must be repeated there.
            var colour = (model.Offer is { IsInterrupted: false } offer ? Legend[(int)offer.OfferState] : Legend[^1]).Colour;
            var look = new Plate(colour, 16) { Border = model == simulation.SelectedNode ? new(4, Palette.Chalk) : default };
            // The sprite is replaced only when the look has changed, not on every update.
            if (!look.Equals(plate.Sprite?.Picture))
                plate.Sprite = look;
            // Zip stops at the shorter side. An offer that is not loaded describes no triggers, so
            // its rows keep the names that BuildBoxes gave them.
            foreach (var (row, line) in rows.Zip(model.DescribeTriggers()))
                row.Content = line;
        }
    }

    /// <summary>
    /// Initialize loads the offers into the engine again but adds no nodes, because the existing
    /// ones already cover the whole array. The boxes therefore stay valid and are not rebuilt.
    /// </summary>
    void Reset()
    {
        currentTimestamp = startTimestamp;
        PromoSystem.Instance.Reset();
        simulation?.Initialize(PromoSystem.Instance);
        ShowTimes();
    }

    /// <summary>
    /// With a range of 1000 to 3000, a current time of 1500 gives 0.25. An empty or reversed range
    /// gives 0 and avoids the division; a time outside the range pins the slider to an end but is
    /// itself kept.
    /// </summary>
    float SliderValue => endTimestamp > startTimestamp ? Math.Clamp((currentTimestamp - startTimestamp) / (float)(endTimestamp - startTimestamp), 0, 1) : 0;

    void OnSliderMoved(float value)
    {
        // The slider also reports the value that ShowTimes gives it, which is less precise than a typed date.
        if (value == SliderValue)
            return;
        // The product is a double because a float holds whole seconds exactly only up to
        // 16,777,216, about 194 days.
        currentTimestamp = startTimestamp + (long)((double)value * (endTimestamp - startTimestamp));
        currentDate.Text = Format(currentTimestamp);
    }

    /// <summary>A text that is not a date is replaced by the previous value.</summary>
    void ReadDate(InputField field, ref long timestamp)
    {
        // Years before 1970 or after 9998 are refused in the same way as unreadable text. A start
        // after the end is accepted.
        if (DateTime.TryParse(field.Text, CultureInfo.InvariantCulture, out var date) && date.Year is >= 1970 and < 9999)
            timestamp = PromoManager.ToTimestamp(date);
        ShowTimes();
    }

    void ShowTimes()
    {
        startDate.Text = Format(startTimestamp);
        endDate.Text = Format(endTimestamp);
        currentDate.Text = Format(currentTimestamp);
        timeSlider.Value = SliderValue;
    }

    static string Format(long timestamp) => UnixTimeStampUtil.ConvertFromSeconds(timestamp).ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>Offers go into two columns, with room between the rows; each link starts halfway between its two offers.</summary>
    void BuildBoxes(SimulationSystem system)
    {
        boxes.Clear();
        foreach (var old in area.moved.Children.ToArray())
            old.Destroy();
        // The tallest box takes its name, its triggers and one gap; the pitch adds two more rows
        // for links. With at most 2 triggers the box is 3 * 44 + 24 = 156 high and the pitch is
        // 244. Without nodes, Max sees a single 0.
        var rowPitch = (system.Nodes.Select(node => node.TriggerConfigs.Count).DefaultIfEmpty().Max() + 3) * RowHeight + Gap;
        foreach (var (i, node) in system.Nodes.Index())
        {
            // The remainder picks the column and the whole division the row: node 3 goes to x 520,
            // one pitch down.
            node.Position = new Vector2(i % 2 * (BoxWidth + Gap), i / 2 * rowPitch);
            var (plate, rows) = AddBox(node.Position, BoxWidth, [node.OfferRef.OfferName, .. node.TriggerConfigs.Select(trigger => trigger.TriggerName)]);
            rows[0].Style = Styles.Label;
            plate.Get<SimulationHandle>()!.Pressed += () => system.SelectedNode = node;
            boxes.Add((node, plate, rows[1..]));
        }

        foreach (var link in system.LinkedTriggers)
        {
            var middle = (link.StartNode.Position + link.EndNode.Position) / 2;
            // The x offset of 88 centres the narrower link under a box. The y offset ends 12 units
            // below the tallest box, at 168 for a pitch of 244.
            AddBox(middle + new Vector2((BoxWidth - LinkWidth) / 2, rowPitch - 2 * RowHeight + Gap / 2), LinkWidth, link.MatchedEvents);
        }
    }

    (Image Plate, Text[] Rows) AddBox(Vector2 position, float width, List<string> lines)
    {
        var plate = area.moved.Picture(new Plate(Legend[0].Colour, 16), position.X, position.Y, width, lines.Count * RowHeight + Gap, lines[0]);
        plate.TakesHits = true;
        // A box drags only its own node, so links stay where they were built; the area's handle
        // moves the parent of them all.
        plate.Node.Add<SimulationHandle>().moved = plate.Node;
        return (plate, [.. lines.Select((line, i) => plate.Node.Caption(line, 14, Gap / 2 + i * RowHeight, width - 28))]);
    }
}
