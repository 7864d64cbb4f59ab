using System.Numerics;
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>In a window taller than the page, the field grows by up to 114 units. This moves a node's edges along with it.</summary>
public sealed class UIFieldGrowth : Component
{
    const float MostGrowth = 114;

    /// <summary>How far the top edge moves down, as a multiple of the growth.</summary>
    public float top;

    public float bottom;

    float applied;

    /// <summary>For a node that contains the field: it gets taller.</summary>
    public static Node Stretches(Node node) => Follow(node, top: 0, bottom: 1);

    /// <summary>For a node that reaches to the bottom of the page: what it holds moves down.</summary>
    public static Node StartsLower(Node node) => Follow(node, top: 1, bottom: 0);

    /// <summary>For a node that has been moved down but must still reach the top of the field.</summary>
    public static Node StartsHigher(Node node) => Follow(node, top: -1, bottom: 0);

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => Engine.Screen.Resized += Apply, () => Engine.Screen.Resized -= Apply);
        Apply();
    }

    static Node Follow(Node node, float top, float bottom) => node.Add<UIFieldGrowth>(growth => (growth.top, growth.bottom) = (top, bottom)).Node;

    void Apply()
    {
        var growth = Math.Clamp(MathF.Round(Engine.Screen.Size.Y - Engine.Screen.Reference.Y), 0, MostGrowth);
        Rect.OffsetMax -= new Vector2(0, top * (growth - applied));
        Rect.OffsetMin -= new Vector2(0, bottom * (growth - applied));
        applied = growth;
    }
}
