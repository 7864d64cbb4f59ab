namespace Gridora.Connection;

/// <summary>The slot machine, as seen by the connection layer.</summary>
public interface ISlots
{
    /// <summary>Raised with the stake when a spin is requested.</summary>
    Action<uint>? SlotMessageSent { get; set; }
}
