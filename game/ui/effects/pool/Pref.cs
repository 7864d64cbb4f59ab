using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A template pooled by <see cref="Prefabs"/>. Instances are requested by the template's name.</summary>
[Data]
public sealed class Pref
{
    public Template? go;

    /// <summary>Whether instances are reused. If not, they are destroyed when their lifetime ends.</summary>
    public bool IsCached = true;

    /// <summary>The default lifetime of an instance, in seconds.</summary>
    public float Lifetime = 1;

    /// <summary>The number of instances created at start-up.</summary>
    public int PrePoolAmount;

    /// <summary>The number of free instances maintained afterwards. With 0, instances are only created on demand.</summary>
    public int DynamicPoolAmount;

    internal bool IsFillingUp { get; set; }
}
