using System.Numerics;

namespace Gridora.Player;

/// <summary>A counter that currency icons fly to.</summary>
public interface ICurrencyFeedbackReceiver
{
    /// <summary>
    /// Called when a part of the amount arrives. <paramref name="last"/> marks the last of <paramref name="itemCount"/> parts.
    /// </summary>
    void AddQuantity(uint delta, bool last, uint itemCount);

    /// <summary>The world positions that the icons fly to. They are queried every frame and may move.</summary>
    IReadOnlyList<Vector3> GetFeedbackReceiverPositions();
}
