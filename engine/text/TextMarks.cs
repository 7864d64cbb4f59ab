using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The formatting that tags give a span. Size 0 and a null colour mean the text's own.</summary>
public readonly record struct TextMarks(bool Bold, bool Italic, float Size, SKColor? Color, Picture? Picture);

/// <summary>A range of text with uniform formatting.</summary>
public readonly record struct TextSpan(int Start, int End, TextMarks Marks);
