/*
 * Copies the id and creation time from the draw, and the rest from the configuration, once at
 * construction, so later changes to either do not show here.
 */
namespace Gridora.Chat;

/// <summary>A drawn tip joined with its configuration. Tips with the same id are equal.</summary>
public sealed class GeneratedCompleteTip(GeneratedSerializableTip drawn, TipData data)
{
    /// <summary>
    /// Not compared with the id in data, so the caller must pass a matching pair.
    /// </summary>
    public int Id { get; } = drawn.Id;

    public bool IsFakeNotification { get; } = data.IsFakeNotification;

    public DateTime CreationDate { get; } = drawn.CreationDate;

    public int MinutesOfDuration { get; } = data.MinutesOfDuration;

    public TipData.TriggerType Trigger { get; } = data.Trigger;

    public string Header { get; } = data.Header;

    public string Text { get; } = data.Text;

    public string CustomSpriteName { get; } = data.CustomSpriteName;

    public override bool Equals(object? obj) => obj is GeneratedCompleteTip tip && tip.Id == Id;

    public override int GetHashCode() => Id;
}
