using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>
/// The ways from matches and trainings to the screens on which they are played. Those screens are still to come: until then
/// the player is told so.
/// </summary>
static class MatchScreens
{
    /// <summary>The plays of the match that is followed or watched.</summary>
    public static void OpenActions() => SayThatItComes();

    /// <summary>The play screen.</summary>
    public static void OpenSlots() => SayThatItComes();

    /// <summary>What the chosen match has brought.</summary>
    public static void OpenReward() => SayThatItComes();

    static void SayThatItComes()
    {
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>();
        (UIWrapper.CurrentPopup as UIGenericFeedbackPopup)?.Setup("screen_on_its_way");
    }
}
