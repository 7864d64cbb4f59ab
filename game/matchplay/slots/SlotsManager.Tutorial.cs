namespace Gridora.MatchPlay;

// The state and events of the tutorial's spins.
public sealed partial class SlotsManager
{
    /// <summary>Raised when the cards are to be turned back after a tooltip, with whether to animate that.</summary>
    public Action<bool>? OnTutorialSlotCardsFlowStarted { get; set; }

    /// <summary>Raised when the rewards may fly after a tooltip.</summary>
    public Action? OnTutorialSlotCardsFlowEnded { get; set; }

    /// <summary>Raised when a scripted spin starts, with whether navigation must be blocked.</summary>
    public Action<bool>? OnTrainingTutorialSlotStarted { get; set; }

    public Action? OnTutorialRewardFeedbackReady { get; set; }

    /// <summary>Raised when a scripted spin ends, with whether it was the last one.</summary>
    public Action<bool>? OnTrainingTutorialSlotEnded { get; set; }

    /// <summary>Raised to show a balloon; tapping it runs the callback.</summary>
    public Action<Action>? OnInteractableBalloon { get; set; }

    /// <summary>The index of the next scripted spin of the short tutorial.</summary>
    public int TutorialRollIndex { get; set; }

    /// <summary>Whether the player is in the part of the tutorial that takes place on the play screen.</summary>
    public bool IsTutorialSlotting { get; set; }
}
