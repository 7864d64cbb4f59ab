namespace Gridora.Server;

/// <summary>A player has joined or created a club, and its members have been notified. Not raised for the bots a club is seeded with.</summary>
sealed record ClubJoined(Player Player, Club Club) : WorldEvent;

/// <summary>A player has resigned, was kicked or is moving to another club.</summary>
sealed record ClubLeft(Player Player, Club Club) : WorldEvent;

/// <summary>A player has applied to a closed club.</summary>
sealed record ApplicationFiled(Application Application) : WorldEvent;

/// <summary>A captain has accepted or refused an application. An accepted player still has to join.</summary>
sealed record ApplicationDecided(Application Application) : WorldEvent;

/// <summary>An invitation has been put into the guest's inbox.</summary>
sealed record Invited(Player Guest, string NotificationId) : WorldEvent;

/// <summary>A club of bots has become a player's new club. The founder has not entered it yet.</summary>
sealed record ClubFounded(Club Club) : WorldEvent;
