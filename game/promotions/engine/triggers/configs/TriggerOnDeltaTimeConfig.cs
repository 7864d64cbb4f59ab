namespace Gridora.Promotions;

public sealed class TriggerOnDeltaTimeConfig : TriggerConfig
{
    /// <summary>In seconds.</summary>
    public int DeltaTime { get; set; }

    /// <summary>Catches up on many missed periods in one clock update, instead of one per update.</summary>
    public bool AllowTriggerMoreThanOnceOnUpdate { get; set; }

    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnDeltaTime(this, callback);
}
