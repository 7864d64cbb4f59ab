namespace Gridora.Server;

/// <summary>A feature's own record about one player, keyed by the player's id. Get it with <see cref="PlayerStates.StateOf"/>.</summary>
abstract class PlayerState : Record;
