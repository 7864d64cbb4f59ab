using System.Numerics;

namespace Gridora.Player;

/// <summary>Counts goods that arrive.</summary>
public interface ICurrencyFeedbackReceiver
{
    /// <summary>A share has arrived. The last one completes what so many items have carried.</summary>
    void AddQuantity(uint delta, bool last, uint itemCount);

    /// <summary>Places in the world that the goods fly to. They are asked for all the time, and may move.</summary>
    IReadOnlyList<Vector3> GetFeedbackReceiverPositions();
}
