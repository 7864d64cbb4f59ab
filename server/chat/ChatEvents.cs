namespace Gridora.Server;

/// <summary>A member, human or bot, has written a text in the club's chat.</summary>
sealed record ChatTextWritten(Player Author, Club Club, string Text) : WorldEvent;

/// <summary>A member, human or bot, has asked for help in a play.</summary>
sealed record HelpRequested(Player Author, Club Club, Match Match, Play Play) : WorldEvent;
