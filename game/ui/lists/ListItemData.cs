using Gridora.Core;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Base of plain items. Records that have another base implement the contract themselves.</summary>
public abstract class ListItemData : BaseData, IListItemData
{
    protected ListItemData() => CachedType = GetType();

    public Type CachedType { get; }

    public bool HasPendingSizeChanges { get; set; } = true;
}

/// <summary>A heading without content of its own.</summary>
public sealed class ListHeaderData : ListItemData;

/// <summary>A line of text between the rows.</summary>
public class ExtraItemData : ListItemData
{
    public string Info = "";

    /// <summary>The text is an id.</summary>
    public bool IsLocalized;

    /// <summary>Of the row's picture; without one it keeps its own.</summary>
    public SKColor Color;

    public ExtraItemData() { }

    public ExtraItemData(string info, bool isLocalized, SKColor color) => (Info, IsLocalized, Color) = (info, isLocalized, color);
}

/// <summary>The same, for a list with a second style of such lines.</summary>
public sealed class ExtraItemAltenativeData : ExtraItemData
{
    public ExtraItemAltenativeData() { }

    public ExtraItemAltenativeData(string info, bool isLocalized, SKColor color) : base(info, isLocalized, color) { }
}
