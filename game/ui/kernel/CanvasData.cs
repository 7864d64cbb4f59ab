using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The canvas that all screens are drawn on, and their parent node.</summary>
public sealed class CanvasData : Component
{
    public Canvas canvas = null!;
    public Node elementsContainer = null!;

    /// <summary>Converts a point in screen pixels to the container's local coordinates.</summary>
    public Vector2 ScreenPointToRectangle(float x, float y) => elementsContainer.Rect.FromScreen(new Vector2(x, y));

    public Vector3 ScreenToWorldPoint(float x, float y, float z) => new(Screen.ToWorld(new Vector2(x, y)), z);
}
