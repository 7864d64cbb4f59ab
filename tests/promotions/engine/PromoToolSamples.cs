/*
 * Provides two gallery pages for trying out promotions by hand, which the tool tests also drive.
 * Each page restarts the shared engine through PromoToolSamples.StartEngine when it is shown, so
 * it begins without state from the previous one. The simulator page hands four linked offers to a
 * debug view, and the table page loads three offers into a cyclic table. The layout classes build
 * the nodes and assign them to the pages' public fields, which must be done before OnShowStart
 * uses them.
 */
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Tests.Gallery;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;
using static Gridora.Tests.Promotions.Authoring;
using TextWidget = Gridora.Engine.Text;

namespace Gridora.Tests.Promotions;

/// <summary>The flow simulator and the cyclic table. The game does not lead to them; they open from the gallery.</summary>
sealed class PromoToolSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples => [ScreenSample.Page<PromoSimulatorPage>(), ScreenSample.Page<PromoTablePage>()];

    /// <summary>Starts the engine without offers or stored state.</summary>
    public static void StartEngine(Template? layout = null)
    {
        PromoManager.SaveAllDataAndCleanUp();
        PromoManager.Initialize(deliveryDelegate: new TestDelivery(layout));
        // An empty list names no campaign to keep, so stored state is dropped. This needs the
        // initialised engine and has to come before offers are loaded.
        PromoManager.DeleteOldData([]);
        PromoManager.PublishQueuedEvents();
    }
}

sealed class PromoSimulatorPage : ToolkitPage
{
    const int Day = 86400;

    public DebugNodeView view = null!;

    protected override void OnShowStart()
    {
        PromoToolSamples.StartEngine();
        var now = PromoManager.GetTimestamp();
        // The four offers show different paths. Welcome runs for 3 days from SESSION_STARTED, then
        // its end publishes WELCOME_OVER, which starts SecondChance, and it wakes 30 days later.
        // Always has no start trigger, so it is active from the outset and only pauses between
        // MATCH_ON and MATCH_OFF. Weekends cannot begin for 7 days, then opens at midnight on
        // Saturday for 2 days.
        view.Simulate(new SimulationSystem(
            new OfferConfig
            {
                Name = "Welcome",
                StartTriggerConfig = On("SESSION_STARTED").Named("Start"),
                BadgeEndTriggerConfig = After(3 * Day).Named("BadgeEnd", "WELCOME_OVER"),
                WakeUpTriggerConfig = After(30 * Day).Named("WakeUp"),
            },
            new OfferConfig { Name = "SecondChance", StartTriggerConfig = On("WELCOME_OVER").Named("Start"), KillTriggerConfig = On("BOUGHT").Named("Kill") },
            new OfferConfig { Name = "Always", InterruptTriggerConfig = On("MATCH_ON").Named("Interrupt"), ResumeTriggerConfig = On("MATCH_OFF").Named("Resume") },
            new OfferConfig
            {
                Name = "Weekends",
                StartDate = now + 7 * Day,
                StartTriggerConfig = new TriggerOnRecurringDateConfig { TriggerName = "Start", ActivationDates = [new(WeekDay.Saturday, 0, 0)] },
                BadgeEndTriggerConfig = After(2 * Day).Named("BadgeEnd"),
            }));
    }
}

sealed class PromoSimulatorPageLayout : ScreenLayout<PromoSimulatorPage>
{
    protected override void Build(Node root, PromoSimulatorPage page) => page.view = DebugNodeViewLayout.Build(root.ContentArea());
}

sealed class PromoTablePage : ToolkitPage
{
    /// <summary>
    /// Shared by the offers, the table and the Open button; a different type in one of them would
    /// leave the table without offers.
    /// </summary>
    public static readonly DisplayType Type = new(30);

    /// <summary>
    /// The offer card, 700 by 760. The title node is created first because Bind needs its text
    /// component: it passes the offer's "title" value to SetBaseTag, while PromoTimer drives the
    /// text of the node it sits on.
    /// </summary>
    static readonly Template card = Template.Of("Card", root =>
    {
        root.Rect.Size = new(700, 760);
        root.Show(Plate.Slab);
        root.Picture(new GoodsPicture("gold", 4), 137, 190, 426, 375);
        var title = root.At(0, 60, 700, 100, "Title").Add<TextWidget>(text => (text.Style, text.Color) = (Styles.Title.Centred(), Palette.Chalk));
        root.At(0, 620, 700, 80, "Timer").Add<TextWidget>(text => (text.Style, text.Color) = (Styles.Heading.Centred(), Palette.Yellow.Light)).Node.Add<PromoTimer>();
        root.Add<PromoSetComponent>().Bind("title", title.Node.Add<LocalizedPlainTextComponent>(), nameof(LocalizedTextComponent.SetBaseTag));
    });

    public CyclicTable table = null!;
    public UIButtonWrapper open = null!;

    protected override void OnShowStart()
    {
        // The table stays off while the engine beneath it is torn down and rebuilt, and is turned
        // on only when the new offers are loaded and evaluated.
        table.Enabled = false;
        PromoToolSamples.StartEngine(card);
        // The offers end after 1, 2 and 3 hours. With equal type and priority the time left
        // decides the order, so they appear as First, Second, Third.
        PromoManager.LoadCampaign([.. new[] { "First", "Second", "Third" }
            .Select((name, i) => Shown(name, Type, offer => offer.EndDate = PromoManager.GetTimestamp() + (i + 1) * 3600))]);
        PromoManager.UpdateCurrentTimestamp(force: true);
        table.Enabled = true;
    }

    /// <summary>
    /// The offer is looked up at the click, not here, because each showing of the page loads new
    /// offers.
    /// </summary>
    protected override void OnCreated() => open.AddListener(() => PromoManager.ShowOfferForDisplayType(Type.GetName(), PromoSystem.Instance.Offers[^1]));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Forced on each frame so that the engine's time keeps up with the clock while the page is
        // open.
        PromoManager.UpdateCurrentTimestamp(force: true);
    }
}

sealed class PromoTablePageLayout : ScreenLayout<PromoTablePage>
{
    static readonly Template previous = Button("Previous", ButtonKind.Quiet, "back");
    static readonly Template next = Button("Next", ButtonKind.Quiet, "back", turn: 180);
    static readonly Template exit = Button("Exit", ButtonKind.Close, "close");
    /// <summary>
    /// The selected dot is wider, 56 against 24, and the table test tells the two apart by that
    /// width.
    /// </summary>
    static readonly Template dot = Dot(24, Palette.QuietText);
    static readonly Template selectedDot = Dot(56, Palette.Yellow.Neutral);

    protected override void Build(Node root, PromoTablePage page)
    {
        var area = root.ContentArea();
        page.open = area.Button(ButtonKind.Go, "", 208, 1380, 600, 128, name: "Open");
        page.open.textComponent!.Text = "Open";
        var node = area.Middle(1016, 1000, name: "Table");
        // The manager supplies the places where the table puts its display, arrows and dots, so it
        // is added and filled in before the table on the same node.
        node.Add<DefaultCyclicTableManager>(manager =>
        {
            manager.displayPlaceholder = node.Fill(name: "Display");
            manager.previousOfferArrowPlaceholder = node.Middle(96, 96, -450);
            manager.nextOfferArrowPlaceholder = node.Middle(96, 96, 450);
            manager.dotsParent = node.Middle(600, 40, 0, 440);
        });
        page.table = node.Add<CyclicTable>(table =>
        {
            // Off until the page has loaded its offers. Once on, it moves to the next offer after
            // 5 seconds, and after being closed it stays shut for 10 before it opens by itself.
            table.Enabled = false;
            table.displayTypes = [PromoTablePage.Type];
            (table.promotionComponentName, table.showsAutoDisplays, table.autoCooldownSeconds, table.secondsForOfferCycling) = ("Table", true, 10, 5);
            (table.previousOfferArrowTemplate, table.nextOfferArrowTemplate, table.exitButtonTemplate) = (previous, next, exit);
            (table.dotTemplate, table.selectedDotTemplate) = (dot, selectedDot);
        });
    }

    /// <summary>
    /// The icon is 52 wide in a 96 button, so an inset of 22 centres it across. Turning the "back"
    /// icon by 180 degrees makes the Next arrow.
    /// </summary>
    static Template Button(string name, ButtonKind kind, string icon, float turn = 0) => Template.Of(name, root =>
    {
        root.Rect.Size = new(96);
        root.Show(new ButtonFace(kind));
        root.Picture(new Icon(icon, Palette.Chalk) { Turned = turn }, 22, 20, 52);
        root.Clickable();
    });

    static Template Dot(float width, SkiaSharp.SKColor colour) => Template.Of("Dot", root =>
    {
        root.Rect.Size = new(width, 24);
        root.Show(new Plate(colour, 12));
    });
}
