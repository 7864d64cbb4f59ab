using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Names the element under the pointer, for diagnostics.</summary>
public static class UIElementDetector
{
    /// <summary>Front to back.</summary>
    public static List<Graphic> GetEventSystemRaycastResults() => [.. Input.Hits(Input.PointerPosition)];

    public static string IsPointerOverUIElement(IEnumerable<Graphic> hits) => hits.FirstOrDefault()?.Node.Name ?? "No UI Element";
}
