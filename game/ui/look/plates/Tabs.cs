namespace Gridora.Ui.Look;

/// <summary>A strip of tabs and the plate of the chosen one, which lies 8 inside it.</summary>
public static class Tabs
{
    public static readonly Well Strip = new(28);
    public static readonly Plate Chosen = Plate.Chalk with { Corners = 22, Lip = new(6, Palette.ChalkLip), Shadow = default };
}
