namespace Gridora.Engine;

/// <summary>Knows which parts of the screen must be laid out again before the next picture.</summary>
static class Layouts
{
    internal static void Mark(Node node) => _ = node;

    internal static void RectChanged(Node node) => _ = node;

    internal static void Run() { }
}
