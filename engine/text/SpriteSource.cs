namespace Gridora.Engine;

/// <summary>Where the sprites come from that stand in lines of text. One that isn't known is left out.</summary>
public static class SpriteSource
{
    static SpriteSource() => Statics.OnReset(() => (ByNumber, ByName) = (_ => null, _ => null));

    public static Func<int, Sprite?> ByNumber
    {
        get;
        set
        {
            field = value;
            TextSetter.Forget();
        }
    } = _ => null;

    public static Func<string, Sprite?> ByName
    {
        get;
        set
        {
            field = value;
            TextSetter.Forget();
        }
    } = _ => null;
}
