namespace Gridora.Ui;

/// <summary>What a row of a list shows.</summary>
public interface IListItemData
{
    /// <summary>Its own class: the list chooses the kind of row by it.</summary>
    Type CachedType { get; }

    /// <summary>The row has still to find out how high it is.</summary>
    bool HasPendingSizeChanges { get; set; }
}
