using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>The card at the top of a shop tab, with goods that cost nothing.</summary>
public sealed class UIShopFreeProduct : Component
{
    public LocalizedRichText statusLabel = null!;
    public UIButtonWrapper collectButton = null!;

    /// <summary>The caption that replaces the status while there is something to collect.</summary>
    public Node readyLabel = null!;

    public LocalizedRichText StatusLabel => statusLabel;

    public void ShowCollectButton(bool show)
    {
        collectButton.Node.SetActive(show);
        readyLabel.SetActive(show);
        statusLabel.Node.SetActive(!show);
    }

    /// <summary>Whole days are left out of the time.</summary>
    public void ShowCountdown([Names(NamesAttribute.Text)] string textId, int amount, int seconds)
    {
        statusLabel.ClearReplacementConfigurations();
        statusLabel.AddReplacementConfiguration("$1", amount.ToString());
        statusLabel.AddReplacementConfiguration("$2", $"\n<size=50>{DateTimeUtils.ConvertSecondsToStringTimeSpan(seconds)}</size>");
        statusLabel.SetLocalizationId(textId, clearReplaceConfs: false, forceLocalizeNow: true);
    }
}
