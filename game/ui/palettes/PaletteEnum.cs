namespace Gridora.Ui;

/// <summary>The colours that screens name. Palettes are found by these very names.</summary>
public enum PaletteEnum { Grey, Red, Blue, Yellow, Green, Orange }

public enum ColorVariantEnum { Lighter, Light, Neutral, Dark, Darker }
