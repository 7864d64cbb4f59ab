namespace Gridora.Engine;

/// <summary>A named, shared resource: a sprite, a sound, a clip, a template or a set of settings.</summary>
public abstract class Asset
{
    public string Name { get; set; } = "";

    public override string ToString() => $"{GetType().Name} {Name}";
}
