using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Colours a graphic from its upper or right end, which has the start colour, to the other.</summary>
public sealed class Gradient : TwoColourGradient
{
    public enum Type { Vertical, Horizontal }

    public Type GradientType
    {
        get => Horizontal ? Type.Horizontal : Type.Vertical;
        set => Horizontal = value == Type.Horizontal;
    }
}
