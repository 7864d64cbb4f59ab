using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The canvas that all screens are drawn on, and the node that they hang below.</summary>
public sealed class CanvasData : Component
{
    public Canvas canvas = null!;
    public Node elementsContainer = null!;

    /// <summary>A point in pixels, in the container's own coordinates.</summary>
    public Vector2 ScreenPointToRectangle(float x, float y) => elementsContainer.Rect.FromScreen(new Vector2(x, y));

    public Vector3 ScreenToWorldPoint(float x, float y, float z) => new(Screen.ToWorld(new Vector2(x, y)), z);
}
