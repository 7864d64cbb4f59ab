using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>An explanation: a heading and one sentence.</summary>
public sealed class TutorialBalloon : Component
{
    /// <summary>The plate with the tail.</summary>
    public Node ground = null!;

    public LocalizedRichText title = null!;
    public LocalizedRichText message = null!;

    public void SetTexts([Names(NamesAttribute.Text)] string titleId, [Names(NamesAttribute.Text)] string textId)
    {
        title.SetLocalizationId(titleId);
        message.SetLocalizationId(textId);
    }
}
