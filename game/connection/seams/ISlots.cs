namespace Gridora.Connection;

/// <summary>The play screen's machine. Its manager is one.</summary>
public interface ISlots
{
    /// <summary>A spin was asked for, with this stake.</summary>
    Action<uint>? SlotMessageSent { get; set; }
}
