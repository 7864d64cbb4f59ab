using Gridora.Engine;
using SkiaSharp;

namespace Gridora.MatchPlay;

/// <summary>The play screen's score bar with the arrows that show each side's direction.</summary>
public sealed class UISlotsScoreSection : Component
{
    public UISlotScoreProgressBar bar = null!;

    /// <summary>The arrows at the left end.</summary>
    public List<Image> homeTeamArrows = [];

    public List<Image> awayTeamArrows = [];

    public UISlotScoreProgressBar ScoreProgressBar => bar;

    public void ChangeArrowsColor(SKColor home, SKColor away)
    {
        homeTeamArrows.ForEach(arrow => arrow.Color = home);
        awayTeamArrows.ForEach(arrow => arrow.Color = away);
    }
}
