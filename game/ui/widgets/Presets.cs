/*
 * Pairs each name constant with a delegate that fills in a node, in a list built once.
 * CopyableRichText looks up its toast by the same constant and copies it, so both sides must use
 * that constant.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Templates that components instantiate by name.</summary>
public static class Presets
{
    public const string CopiedToast = "CopiedToast";
    public const string GenericText = "GenericText";
    public const string GenericImage = "GenericImage";

    public static IReadOnlyList<Template> All { get; } =
    [
        Template.Of(CopiedToast, toast =>
        {
            toast.Rect.Size = new(240, 72);
            toast.Show(Plate.Chalk);
            toast.Fill(name: "Text").Write("copy_button_feedback", Styles.Line.Centred(), Palette.Ink);
        }),
        Template.Of(GenericText, text => text.Write("", Styles.Line)),
        Template.Of(GenericImage, image => image.Show(null)),
    ];
}
