using Gridora.Config;
using Gridora.Core;
using Gridora.Ui.Look;

namespace Gridora.Ui;

public static class Stamps
{
    /// <summary>A text as a stamped title, in capitals. Being a picture, it does not follow a later change of language.</summary>
    public static StampedTitle Title([Names(NamesAttribute.Text)] string textId, StampColours colours, float size) =>
        new(Managers.Get<LocalizationManager>()?.GetLocalizedText(textId).ToUpperInvariant() ?? "", colours) { Size = size, RisesToLeft = RightToLeftMirror.IsRightToLeft };
}
