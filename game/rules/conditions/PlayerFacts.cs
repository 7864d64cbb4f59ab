using Gridora.Core;
using Gridora.Tutorial;

namespace Gridora.Rules;

/// <summary>What both activation conditions and campaign data ask about the player.</summary>
static class PlayerFacts
{
    /// <summary>Not <see cref="VXTutorialManager.IsComplete"/>, which is false for a player who finished in an earlier run.</summary>
    public static bool HasCompletedTutorial => Managers.Get<GR_TutorialManager>() is { IsInProgress: false };

    /// <summary>Null before the first login.</summary>
    public static string? LoginType => Managers.Get<StartupFlowManager>()?.LoginFlow?.CurrentIdSource switch
    {
        null => null,
        IdSource.Guest => "guest",
        IdSource.Facebook => "facebook",
        IdSource.Apple => "apple",
        IdSource.Google => "google",
        _ => "unknown",
    };
}
