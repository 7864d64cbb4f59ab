using SkiaSharp;

namespace Gridora.Engine;

/// <summary>What tags say about a piece of text. Size 0 and no colour: as the rest of the text.</summary>
public readonly record struct TextMarks(bool Bold, bool Italic, float Size, SKColor? Color, Picture? Picture);

/// <summary>A piece of text from one place to another that has the same marks all along.</summary>
public readonly record struct TextSpan(int Start, int End, TextMarks Marks);
