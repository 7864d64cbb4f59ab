using System.Globalization;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>
/// The points of both teams. On the client the first team is always the one on the left, which is the protocol's second.
/// </summary>
public sealed class MatchScore(uint firstTeamScore = 0, uint secondTeamScore = 0)
{
    public MatchScore(Wire.MatchScore? score) : this(score?.Team2Score ?? 0, score?.Team1Score ?? 0) { }

    public uint FirstTeamScore { get; private set; } = firstTeamScore;

    public uint SecondTeamScore { get; private set; } = secondTeamScore;

    public string FirstTeamScoreToString => FirstTeamScore.ToString(CultureInfo.InvariantCulture);

    public string SecondTeamScoreToString => SecondTeamScore.ToString(CultureInfo.InvariantCulture);

    public void Add(uint firstTeamDelta, uint secondTeamDelta)
    {
        FirstTeamScore += firstTeamDelta;
        SecondTeamScore += secondTeamDelta;
    }

    public void Add(Wire.ActionResultUpdate update) => Add(update.ActionDeltaScore?.Team2Score ?? 0, update.ActionDeltaScore?.Team1Score ?? 0);

    public void Update(Wire.MatchScore? score) => (FirstTeamScore, SecondTeamScore) = (score?.Team2Score ?? 0, score?.Team1Score ?? 0);

    public override string ToString() => $"{FirstTeamScoreToString} - {SecondTeamScoreToString}";
}
