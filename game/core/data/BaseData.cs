using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Base of the client's copies of server records.</summary>
[Data]
public abstract class BaseData;

/// <summary>Cached server data that expires. Its owner fetches it again when <see cref="UpdateIsRequired"/> returns true.</summary>
public interface IDataUpdatable
{
    /// <summary>When the data was last received from the server, by the game clock.</summary>
    DateTime LastUpdate { get; set; }

    bool UpdateIsRequired();
}
