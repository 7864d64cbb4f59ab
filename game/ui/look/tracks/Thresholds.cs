namespace Gridora.Ui.Look;

/// <summary>The markers on a season track, for each reward's points and for the player's points.</summary>
public static class Thresholds
{
    /// <summary>128 x 66, vertically aligned with its reward.</summary>
    public static readonly Plate Reached = new(Palette.GoldButton, 33)
    {
        Lip = new(6, Palette.Rgb(0x8A5A00)), TopLine = Line.White(3, .6f)
    };

    public static readonly Plate Ahead = new(Palette.Rgb(0x1E1637), 33) { Border = new(4, Palette.Rgb(0x6B5A8C)) };

    /// <summary>The player's marker. The ball is drawn on top.</summary>
    public static readonly Plate Own = Plate.Chalk with { Corners = 22, Lip = new(6, Palette.ChalkLip), Glow = new(0, 14, Palette.Yellow.Neutral.Fade(.5f)) };
}
