using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Tells how its node is dragged, in pixels.</summary>
public sealed class UIDragHandler : Component, IDrag
{
    Vector2 startPosition;

    /// <summary>Where it begins.</summary>
    public event Action<Vector2>? OnStartDrag;

    /// <summary>How far it is from there.</summary>
    public event Action<Vector2>? OnCurrentDrag;

    /// <summary>Where it ends, and how far that is.</summary>
    public event Action<Vector2, Vector2>? OnFinishDrag;

    public void OnBeginDrag(PointerEvent pointer)
    {
        startPosition = pointer.Place;
        OnStartDrag?.Invoke(startPosition);
    }

    public void OnDrag(PointerEvent pointer) => OnCurrentDrag?.Invoke(pointer.Place - startPosition);

    public void OnEndDrag(PointerEvent pointer) => OnFinishDrag?.Invoke(pointer.Place, pointer.Place - startPosition);
}
