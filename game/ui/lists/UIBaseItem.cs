using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The view of a row, on its template's root. Rows are recycled, so <see cref="Setup"/> must set all visible state.</summary>
public abstract class UIBaseItem : Component
{
    public abstract void Setup(IListItemData item, int index);
}

/// <summary>Shows an <see cref="ExtraItemData"/>, of either style.</summary>
public sealed class UIExtraItem : UIBaseItem
{
    public Image? image;
    public LocalizedRichText? info;

    SkiaSharp.SKColor? templateColour;

    public override void Setup(IListItemData item, int index)
    {
        var data = (ExtraItemData)item;
        templateColour ??= image?.Color;
        image?.Color = data.Color != default ? data.Color : templateColour!.Value;
        if (info is null)
            return;
        if (!string.IsNullOrEmpty(info.localizationId) && info.genericReplacementValue != "")
            info.GenericTextReplacement(data.Info, data.IsLocalized);
        else if (data.IsLocalized)
            info.SetLocalizationId(data.Info);
        else
            info.Text = data.Info;
    }
}
