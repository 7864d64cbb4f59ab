/*
 * Holds the lookups that RichText calls for sprite tags; assigning either one invalidates the
 * layout engine, because parsed texts already contain the pictures that the previous lookup
 * returned.
 */
namespace Gridora.Engine;

/// <summary>Resolves the inline sprites in texts. Unknown sprites are omitted.</summary>
public static class SpriteSource
{
    static SpriteSource() => Statics.OnReset(() => (ByNumber, ByName) = (_ => null, _ => null));

    public static Func<int, Sprite?> ByNumber
    {
        get;
        set
        {
            field = value;
            TextLayoutEngine.Invalidate();
        }
    } = _ => null;

    public static Func<string, Sprite?> ByName
    {
        get;
        set
        {
            field = value;
            TextLayoutEngine.Invalidate();
        }
    } = _ => null;
}
