using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Lets the pointer select and drag a box of the flow simulator, or pan its whole area.</summary>
public sealed class SimulationHandle : Component, IPointerDown, IDrag
{
    public Node moved = null!;

    public event Action? Pressed;

    public void OnPointerDown(PointerEvent pointer) => Pressed?.Invoke();

    public void OnDrag(PointerEvent pointer) => moved.Rect.Position += pointer.Movement / Screen.ScaleFactor;
}
