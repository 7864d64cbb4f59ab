using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>What the screens have in common and a designer may want to change.</summary>
public sealed class UISettings : Asset
{
    public Clip EnterFromLeftClip = Motions.PageFromLeft;
    public Clip EnterFromRightClip = Motions.PageFromRight;
    public Clip EnterFromTopClip = Motions.PageFromTop;
    public Clip EnterFromBottomClip = Motions.PageFromBottom;

    /// <summary>How much faster than in a second the shades at the ends of lists come and go.</summary>
    public float GradientFadeInOutTimeMultipl = 4;

    /// <summary>Lists can be pulled beyond their ends and spring back.</summary>
    public bool isElastic = true;

    /// <summary>The chat makes room for a keyboard on the screen.</summary>
    public bool MoveChatWithKeyboard = true;

    public Material GrayScaleMaterial = Material.Grey;
    public SKColor GrayScaleTextColor = Palette.SecondText;
}
