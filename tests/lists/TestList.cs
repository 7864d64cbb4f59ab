using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Lists;

/// <summary>A list item with a name and the length that its row will measure.</summary>
sealed class TestItem(string name, float length)
{
    public string Name { get; } = name;

    public float Length { get; set; } = length;

    /// <summary>Whether a row has ever displayed this item. Until then the list can only estimate its length.</summary>
    public bool Seen { get; set; }
}

/// <summary>A list whose rows size themselves, like rows that contain text.</summary>
sealed class TestList : RecyclingList
{
    static readonly Template row = Template.Of("line", node =>
    {
        node.Rect.Height = 100;
        node.Add<Image>().Sprite = new Plain(SKColors.SeaGreen);
        node.Add<SizeFitter>();
        node.Add<LayoutElement>();
    });

    // Instantiated from a template, like every list in the game.
    static readonly Template screen = Template.Of("screen", node =>
    {
        node.Add<Canvas>();
        var list = node.Child("list").Add<TestList>();
        list.Settings.Content = list.Node.Child("viewport").Child("content");
        list.Settings.Content.Parent!.Rect.Stretch();
        list.Settings.ItemTemplate = row;
    });

    public ListItems<TestItem> Data = null!;
    public int Made;

    public static TestList Make(float height = 1000)
    {
        var list = screen.Copy().Below<TestList>()!;
        list.Rect.Size = new Vector2(800, height);
        return list;
    }

    public void Fill(IEnumerable<TestItem> items)
    {
        Data = new ListItems<TestItem>(this);
        Data.AddRange([.. items]);
        Start();
    }

    /// <summary>The distance from the top of the viewport to the top of a visible row.</summary>
    public float TopOf(int index) => -VisibleRow(index)!.Root.Rect.OffsetMax.Y;

    protected override ItemHolder CreateViewsHolder(int itemIndex)
    {
        Made++;
        var holder = new ItemHolder();
        holder.Init(Settings.ItemTemplate!, Content!, itemIndex);
        return holder;
    }

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        var item = Data[holder.ItemIndex];
        item.Seen = true;
        holder.Root.Name = item.Name;
        var element = holder.Root.Get<LayoutElement>()!;
        element.PreferredWidth = element.PreferredHeight = item.Length;
        var fitter = holder.Root.Get<SizeFitter>()!;
        fitter.Enabled = true;
        (fitter.Width, fitter.Height) = Horizontal ? (Fit.Preferred, Fit.Off) : (Fit.Off, Fit.Preferred);
        MeasureAgain();
    }
}
