using Gridora.Core;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Base class for list items. Types with another base class implement <see cref="IListItemData"/> directly.</summary>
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

    /// <summary>Whether <see cref="Info"/> is a localization id.</summary>
    public bool IsLocalized;

    /// <summary>The tint of the row's image. The default value keeps the template's colour.</summary>
    public SKColor Color;

    public ExtraItemData() { }

    public ExtraItemData(string info, bool isLocalized, SKColor color) => (Info, IsLocalized, Color) = (info, isLocalized, color);
}

/// <summary>A distinct item type for lists that have a second style of text row.</summary>
public sealed class ExtraItemAltenativeData : ExtraItemData
{
    public ExtraItemAltenativeData() { }

    public ExtraItemAltenativeData(string info, bool isLocalized, SKColor color) : base(info, isLocalized, color) { }
}
