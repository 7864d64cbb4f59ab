using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>One colour of the game in its five shades.</summary>
public sealed record Hue(SKColor Lighter, SKColor Light, SKColor Neutral, SKColor Dark, SKColor Darker);
