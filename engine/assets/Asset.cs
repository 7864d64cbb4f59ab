namespace Gridora.Engine;

/// <summary>Something with a name that many share: a picture, a sound, a clip, a template, a set of settings.</summary>
public abstract class Asset
{
    public string Name { get; set; } = "";

    public override string ToString() => $"{GetType().Name} {Name}";
}
