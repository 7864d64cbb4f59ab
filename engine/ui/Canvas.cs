namespace Gridora.Engine;

public enum CanvasHits { AsParent, On, Off }

public enum CanvasRenderMode { Overlay, Camera, World }

/// <summary>
/// A sheet that things are drawn on. With an order of its own it comes before or behind the others, wherever it hangs;
/// place, clip and transparency still come from its parents. Switched off it hides all below it from eye and pointer,
/// while their steps and routines go on.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Layers from back to front. A name that is not here lies with "Default".</summary>
    public static List<string> Layers { get; } = ["Default"];

    public bool OwnOrder { get; set => Change(ref field, value); }

    public int Order { get; set => Change(ref field, value); }

    public string SortingLayer { get; set => Change(ref field, value); } = "Default";

    public CanvasHits Hits { get; set => Change(ref field, value); }

    /// <summary>This and the camera are only stored, for those who ask: all canvases are drawn alike.</summary>
    public CanvasRenderMode RenderMode { get; set; }

    public Camera? Camera { get; set; }

    public float PlaneDistance { get; set; } = 100;

    internal int LayerNumber => Math.Max(0, Layers.IndexOf(SortingLayer));

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Touch();
    }
}
