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

    /// <summary>The gradient behind the header of the player's own club, from top to bottom.</summary>
    public SKColor JoinedTeamStartColor = Palette.Rgb(0x15779A), JoinedTeamEndColor = Palette.Rgb(0x0C4E63);

    /// <summary>The same for any other club.</summary>
    public SKColor OpponentTeamStartColor = Palette.Rgb(0x8A4B44), OpponentTeamEndColor = Palette.Rgb(0x4B2523);

    /// <summary>The background of a list row, which is filled with the row's colour.</summary>
    public Plate baseBgSprite = Rows.Odd;

    /// <summary>The background of the player's own row, and of a selected one.</summary>
    public Plate SelectedBgSprite = Rows.Own;

    public SKColor OddRowBgColor = Rows.Odd.Face.Top;
    public SKColor EvenRowBgColor = Rows.Even.Face.Top;

    /// <summary>Index 0 is the first row, which is an odd one.</summary>
    public SKColor GetRowColor(int index) => index % 2 == 0 ? OddRowBgColor : EvenRowBgColor;
}
