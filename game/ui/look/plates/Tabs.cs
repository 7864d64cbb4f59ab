namespace Gridora.Ui.Look;

/// <summary>The backgrounds of a tab strip and of its selected tab, which is inset by 8 units.</summary>
public static class Tabs
{
    public static readonly Well Strip = new(28);
    public static readonly Plate Chosen = Plate.Chalk with { Corners = 22, Lip = new(6, Palette.ChalkLip), Shadow = default };
}
