namespace Gridora.Server;

/// <summary>A match has kicked off. Matches are simulated lazily: for one that nobody watches this comes late, at the latest when it ends.</summary>
sealed record MatchStarted(Match Match) : WorldEvent;

/// <summary>A play has its outcome, and the score includes it. It can come late, like <see cref="MatchStarted"/>.</summary>
sealed record PlayEnded(Match Match, Play Play) : WorldEvent;

/// <summary>A match is over, the table includes it, and both clubs have been sent the result.</summary>
sealed record MatchEnded(Match Match) : WorldEvent;
