using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>A human player's account was created; the player is not online yet. Most features see the first <see cref="ClubJoined"/> earlier.</summary>
sealed record AccountCreated(Player Player) : WorldEvent;

/// <summary>An account is being deleted. Its <see cref="PlayerState"/> records are removed after all handlers have run.</summary>
/// <param name="MaskedId">Replaces the player's id in records that others still need. The client shows no profile for it.</param>
sealed record AccountDeleted(Player Player, string MaskedId) : WorldEvent
{
    public const string MaskedName = "Former player";

    public string Mask(string id) => id == Player.Id ? MaskedId : id;
}

/// <summary>The player has a new nickname. Handlers update their copies of it.</summary>
sealed record PlayerRenamed(Player Player) : WorldEvent;

/// <summary>The credentials were accepted. Handlers bring the player's state up to date before the reply is built.</summary>
sealed record LoggingIn(Player Player) : WorldEvent;

/// <summary>Handlers add their fields to the login reply, which has not been sent yet.</summary>
sealed record BuildingLoginReply(Player Player, CreateSessionResponse Reply) : WorldEvent;

/// <summary>The player is online. Messages sent now arrive after the login reply.</summary>
sealed record LoggedIn(Player Player) : WorldEvent;

/// <summary>The player's connection has closed. Not raised when a second login replaces it.</summary>
sealed record LoggedOut(Player Player) : WorldEvent;
