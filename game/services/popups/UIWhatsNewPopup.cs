using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Shows the first active announcement, with a button that leads to the page it is about.</summary>
public sealed class UIWhatsNewPopup : UIPopup
{
    public LocalizedRichText title = null!;
    public LocalizedRichText description = null!;
    public UIButtonWrapper actionButton = null!;

    WhatsNewData? data;

    protected override void OnCreated()
    {
        base.OnCreated();
        actionButton.AddListener(OnActionButton);
    }

    protected override void OnShowStart()
    {
        data = ConfigurationManager.Handler<WhatsNewConfigurationReader>().GetActiveWhatsNew();
        if (data is null)
            return;
        data.SaveToPrefs();
        title.SetLocalizationId(data.Title);
        description.SetLocalizationId(data.Description);
        actionButton.SetText(data.ActionText);
    }

    void OnActionButton()
    {
        if (data is null or { Action: LinkDestinationPage.None } || !UIWrapper.TryToOpenDestination(data.Action))
            UIWrapper.ClosePopup(this);
    }
}
