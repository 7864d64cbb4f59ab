using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Sets properties of a layout's parts from game data. Each data access names its target.</summary>
public sealed class DataAccessComponent : ReloadableComponent
{
    public Dictionary<string, DataAccess> DataAccessDictionary = [];

    /// <summary>The target of the entries that name none; by default this component's node.</summary>
    public object? TargetComponent;

    public override void ReloadComponent()
    {
        foreach (var access in DataAccessDictionary.Values)
            access.Process(TargetComponent ?? Node);
        IsReady = true;
    }
}
