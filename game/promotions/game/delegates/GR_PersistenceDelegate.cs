namespace Gridora.Promotions;

/// <summary>Keeps the user of the engine's session: the player data is emptied on a disconnection, before the last save.</summary>
public sealed class GR_PersistenceDelegate(string sessionUserId) : PersistenceDelegate
{
    public override string UserId => sessionUserId;
}
