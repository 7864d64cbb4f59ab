using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A two-colour gradient with the start colour at the graphic's top or right edge.</summary>
public sealed class Gradient : TwoColourGradient
{
    public enum Type { Vertical, Horizontal }

    public Type GradientType
    {
        get => Horizontal ? Type.Horizontal : Type.Vertical;
        set => Horizontal = value == Type.Horizontal;
    }
}
