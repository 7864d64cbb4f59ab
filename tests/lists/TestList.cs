using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Lists;

/// <summary>An item with a name and the length that its row turns out to have.</summary>
sealed class Line(string name, float length)
{
    public string Name { get; } = name;

    public float Length { get; set; } = length;

    /// <summary>Whether a row has ever shown it: before that the list can only guess.</summary>
    public bool Seen { get; set; }
}

/// <summary>A list whose rows measure themselves, as those with texts do.</summary>
sealed class TestList : RecyclingList
{
    static readonly Template row = Template.Of("line", node =>
    {
        node.Rect.Height = 100;
        node.Add<Image>().Sprite = new Plain(SKColors.SeaGreen);
        node.Add<SizeFitter>();
        node.Add<LayoutElement>();
    });

    // Copied, as every list of the game is.
    static readonly Template screen = Template.Of("screen", node =>
    {
        node.Add<Canvas>();
        var list = node.Child("list").Add<TestList>();
        list.Settings.Content = list.Node.Child("viewport").Child("content");
        list.Settings.Content.Parent!.Rect.Stretch();
        list.Settings.ItemTemplate = row;
    });

    public ListItems<Line> Data = null!;
    public int Made;

    public static TestList Make(float height = 1000)
    {
        var list = screen.Copy().Below<TestList>()!;
        list.Rect.Size = new Vector2(800, height);
        return list;
    }

    public void Fill(IEnumerable<Line> lines)
    {
        Data = new ListItems<Line>(this);
        Data.AddRange([.. lines]);
        Start();
    }

    /// <summary>How far below the viewport's upper edge a visible row begins.</summary>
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
        var line = Data[holder.ItemIndex];
        line.Seen = true;
        holder.Root.Name = line.Name;
        var element = holder.Root.Get<LayoutElement>()!;
        element.PreferredWidth = element.PreferredHeight = line.Length;
        var fitter = holder.Root.Get<SizeFitter>()!;
        fitter.Enabled = true;
        (fitter.Width, fitter.Height) = Horizontal ? (Fit.Preferred, Fit.Off) : (Fit.Off, Fit.Preferred);
        MeasureAgain();
    }
}
