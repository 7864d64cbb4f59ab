namespace Gridora.Server;

/// <summary>A player has joined or created a club, and its members have been notified. Not raised for the bots a club is seeded with.</summary>
sealed record ClubJoined(Player Player, Club Club) : WorldEvent;

/// <summary>A player has resigned, was kicked or is moving to another club.</summary>
sealed record ClubLeft(Player Player, Club Club) : WorldEvent;

/// <summary>A player has applied to a closed club.</summary>
sealed record ApplicationFiled(Application Application) : WorldEvent;
