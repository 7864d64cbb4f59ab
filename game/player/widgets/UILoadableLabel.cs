using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A label that shows animated dots until its text is loaded.</summary>
public sealed class UILoadableLabel : Component
{
    public LocalizedRichText text = null!;

    float waitingSince = float.NaN;

    /// <summary>Shows a literal text.</summary>
    public void Show(string value)
    {
        waitingSince = float.NaN;
        text.Text = value;
    }

    /// <summary>Shows a localized text.</summary>
    public void ShowText([Names(NamesAttribute.Text)] string id)
    {
        waitingSince = float.NaN;
        text.SetLocalizationId(id, forceLocalizeNow: true);
    }

    public void Wait()
    {
        waitingSince = Time.Now;
        ShowDots();
    }

    protected override void OnUpdate()
    {
        if (!float.IsNaN(waitingSince))
            ShowDots();
    }

    /// <summary>Starts with three dots, then cycles through one, two and three, once a second.</summary>
    void ShowDots() => text.Text = new string('.', ((int)(Time.Now - waitingSince) + 2) % 3 + 1);
}
