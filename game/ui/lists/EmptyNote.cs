using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>An icon and a sentence that say why a list has nothing to show.</summary>
public sealed class EmptyNote : Component
{
    public Image icon = null!;
    public LocalizedRichText text = null!;

    /// <summary>An empty id hides the note.</summary>
    public void Show([Names(NamesAttribute.Text)] string textId)
    {
        Node.SetActive(textId.Length > 0);
        text.SetLocalizationId(textId);
    }
}
