using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A text that dots stand for until it is known.</summary>
public sealed class LoadableLabel : Component
{
    public LocalizedRichText text = null!;

    float waitingSince = float.NaN;

    /// <summary>Shows a text as it is.</summary>
    public void Show(string value)
    {
        waitingSince = float.NaN;
        text.Text = value;
    }

    /// <summary>Shows the text of an id.</summary>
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

    /// <summary>Three at first, then one more each second.</summary>
    void ShowDots() => text.Text = new string('.', ((int)(Time.Now - waitingSince) + 2) % 3 + 1);
}
