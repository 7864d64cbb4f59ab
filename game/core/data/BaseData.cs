using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Base of the client's copies of server records.</summary>
[Data]
public abstract class BaseData;

/// <summary>A copy that grows old: its owner fetches it again when it says so.</summary>
public interface IDataUpdatable
{
    /// <summary>When it was last filled from the server, by the game clock.</summary>
    DateTime LastUpdate { get; set; }

    bool UpdateIsRequired();
}
