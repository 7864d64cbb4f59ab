namespace Gridora.Ui;

/// <summary>The palettes that screens can refer to. The member names are the lookup keys.</summary>
public enum PaletteEnum { Grey, Red, Blue, Yellow, Green, Orange }

public enum ColorVariantEnum { Lighter, Light, Neutral, Dark, Darker }
