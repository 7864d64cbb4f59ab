using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>Says that the player's first real match is live, or when it starts.</summary>
public sealed class TutorialNextMatchBalloon : Component
{
    public LocalizedRichText message = null!;

    public void Setup(MatchScheduleData match)
    {
        message.SetLocalizationId(match.IsLive ? "newtutorial_tooltip_next_match_live" : "newtutorial_tooltip_next_matches");
        message.GenericTextReplacement(match.Schedule.GetStartTime());
    }
}
