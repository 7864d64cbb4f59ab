/*
 * Fills a recycling list with ten thousand items and counts the clicks on each. Setup binds a row
 * view to an item, and since a view serves different items over time, the counts live in a static
 * dictionary keyed by item number. The dictionary outlives the page, so OnShowStart clears it
 * before the list is filled.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>A list of ten thousand rows of different heights. Rows are clickable, except while the list is dragged.</summary>
sealed class ToolkitList : ToolkitPage
{
    public sealed class Item(int number) : ListItemData
    {
        /// <summary>
        /// Counts from 0 and determines the height: the product is taken modulo 5 before the factor
        /// 34, so number 1 gives 92 + 4 * 34 = 228. The heights 92, 228, 194, 160 and 126 repeat
        /// every five items.
        /// </summary>
        public int Number { get; } = number;

        /// <summary>Pseudo-random, so that no pattern is visible.</summary>
        public float Height => 92 + Number * 7919 % 5 * 34;
    }

    public sealed class Row : UIBaseItem
    {
        public Image ground = null!;
        public LocalizedRichText title = null!;
        public LocalizedRichText clicks = null!;
        public LayoutElement size = null!;
        public UIButtonWrapper button = null!;

        /// <summary>
        /// The item shown at present; replaced by each Setup.
        /// </summary>
        Item item = null!;

        /// <summary>Clicks per item. Not stored in the rows, because they are recycled.</summary>
        public static Dictionary<int, int> Clicked { get; } = [];

        public override void Setup(IListItemData data, int index)
        {
            // Has to be set first, because the height, the title and ShowClicks depend on it.
            item = (Item)data;
            size.PreferredHeight = item.Height;
            ground.Sprite = Parts.RowGround(index);
            title.Text = $"Row {item.Number + 1:N0}";
            ShowClicks();
        }

        /// <summary>
        /// Attached once per view rather than in Setup, which would add another listener with each
        /// reuse. The handler reads the item field when clicked and so counts for the item shown at
        /// that moment.
        /// </summary>
        protected override void OnCreated() => button.AddListener(() =>
        {
            Clicked[item.Number] = Clicked.GetValueOrDefault(item.Number) + 1;
            ShowClicks();
        });

        /// <summary>
        /// An item without clicks gets an empty text, which also removes the count left by the item
        /// shown before.
        /// </summary>
        void ShowClicks() => clicks.Text = Clicked.TryGetValue(item.Number, out var count) ? $"clicked {count}×" : "";
    }

    public GenericListAdapter list = null!;

    protected override void OnShowStart()
    {
        Row.Clicked.Clear();
        list.Initialize(Enumerable.Range(0, 10_000).Select(number => new Item(number)));
    }
}

sealed class ToolkitListLayout : ScreenLayout<ToolkitList>
{
    /// <summary>
    /// The height of 92 equals the smallest item height; Setup replaces it with that of the item.
    /// </summary>
    static readonly Template row = ListParts.Row<ToolkitList.Row>("Row", 92, (row, item) =>
    {
        item.size = row.Get<LayoutElement>()!;
        item.ground = row.Fill(name: "Ground").Show(null);
        item.title = row.Label("", Styles.Heading, 28, 20, 500);
        item.clicks = row.Label("", Styles.Line.AtRight(), 560, 22, 428, colour: Palette.Green.Light);
        item.button = row.Clickable(shrinks: false);
    });

    protected override void Build(Node root, ToolkitList page) => page.list = root.ContentArea().List(8).Rows<ToolkitList.Item>(row);
}
