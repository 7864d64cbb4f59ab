namespace Gridora.Engine;

public enum CanvasHits { AsParent, On, Off }

/// <summary>
/// A layer that graphics are drawn on. With its own order it is sorted against the other canvases regardless of its position in the tree;
/// transform, clip and alpha are still inherited. When disabled, its subtree is neither drawn nor hit, but callbacks and routines keep
/// running.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The sorting layers, back to front. An unknown name is treated as "Default".</summary>
    public static List<string> Layers { get; } = ["Default"];

    public bool OwnOrder { get; set => Change(ref field, value); }

    public int Order { get; set => Change(ref field, value); }

    public string SortingLayer { get; set => Change(ref field, value); } = "Default";

    public CanvasHits Hits { get; set => Change(ref field, value); }

    internal int LayerNumber => Math.Max(0, Layers.IndexOf(SortingLayer));

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Touch();
    }
}
