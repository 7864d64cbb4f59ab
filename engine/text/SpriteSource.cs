namespace Gridora.Engine;

/// <summary>Where the pictures come from that stand in lines of text. One that isn't known is left out.</summary>
public static class SpriteSource
{
    public static Func<int, Picture?> ByNumber { get; set; } = _ => null;

    public static Func<string, Picture?> ByName { get; set; } = _ => null;
}
