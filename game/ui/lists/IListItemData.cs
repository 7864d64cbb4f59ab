namespace Gridora.Ui;

/// <summary>The data item behind a list row.</summary>
public interface IListItemData
{
    /// <summary>The item's runtime type, which selects the row template.</summary>
    Type CachedType { get; }

    /// <summary>Whether the row's size still has to be measured.</summary>
    bool HasPendingSizeChanges { get; set; }
}
