using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Reports drags on its node, in pixels.</summary>
public sealed class UIDragHandler : Component, IDrag
{
    Vector2 startPosition;

    /// <summary>Raised with the start position.</summary>
    public event Action<Vector2>? OnStartDrag;

    /// <summary>Raised with the offset from the start position.</summary>
    public event Action<Vector2>? OnCurrentDrag;

    /// <summary>Raised with the end position and its offset from the start position.</summary>
    public event Action<Vector2, Vector2>? OnFinishDrag;

    public void OnBeginDrag(PointerEvent pointer)
    {
        startPosition = pointer.Position;
        OnStartDrag?.Invoke(startPosition);
    }

    public void OnDrag(PointerEvent pointer) => OnCurrentDrag?.Invoke(pointer.Position - startPosition);

    public void OnEndDrag(PointerEvent pointer) => OnFinishDrag?.Invoke(pointer.Position, pointer.Position - startPosition);
}
