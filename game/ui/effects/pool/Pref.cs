using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A template that <see cref="Prefabs"/> hands out copies of. Its name is what they are asked for by.</summary>
[Data]
public sealed class Pref
{
    public Template? go;

    /// <summary>Whether copies are used again. Others are destroyed after their time.</summary>
    public bool IsCached = true;

    /// <summary>Seconds that a copy stays, unless the caller says otherwise.</summary>
    public float Lifetime = 1;

    /// <summary>Copies that are made ready at the start.</summary>
    public int PrePoolAmount;

    /// <summary>Copies that are kept ready later on. 0: none are made before they are needed.</summary>
    public int DynamicPoolAmount;

    internal bool IsFillingUp { get; set; }
}
