using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Designer-adjustable settings shared by all screens.</summary>
public sealed class UISettings : Asset
{
    public Clip EnterFromLeftClip = Motions.PageFromLeft;
    public Clip EnterFromRightClip = Motions.PageFromRight;
    public Clip EnterFromTopClip = Motions.PageFromTop;
    public Clip EnterFromBottomClip = Motions.PageFromBottom;

    /// <summary>The fade speed of the gradients at the ends of lists, in alpha per second.</summary>
    public float GradientFadeInOutTimeMultipl = 4;

    /// <summary>Lists can be pulled beyond their ends and spring back.</summary>
    public bool isElastic = true;

    /// <summary>Whether the chat moves to make space for an on-screen keyboard.</summary>
    public bool MoveChatWithKeyboard = true;

    public Material GrayScaleMaterial = Material.Grey;
    public SKColor GrayScaleTextColor = Palette.SecondText;
}
