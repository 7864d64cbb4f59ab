using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>A panel that says what was sent to whom. It stays hidden in play, where the chosen card shows the gift itself.</summary>
public sealed class UIGiftingRecapContainer : Component
{
    public Node recapContainer = null!;
    public LocalizedRichText recapText = null!;
    public UIButtonWrapper button = null!;

    public static void OnButtonPressed() => UIWrapper.OpenPage<UISlotsPage>();

    public void Show(string product, string quantity, string playerName)
    {
        recapContainer.SetActive(true);
        recapText.ClearReplacementConfigurations();
        recapText.AddReplacementConfiguration("&", quantity);
        recapText.AddReplacementConfiguration("$", "product_" + product, isLocaleId: true);
        recapText.AddReplacementConfiguration("£", RichText.Plain(playerName));
        recapText.Localize();
    }

    public void Close() => recapContainer.SetActive(false);

    protected override void OnCreated() => button.AddListener(OnButtonPressed);
}
