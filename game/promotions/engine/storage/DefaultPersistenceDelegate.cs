namespace Gridora.Promotions;

/// <summary>Stores everything in the scope for an absent user id.</summary>
public sealed class DefaultPersistenceDelegate : PersistenceDelegate;
