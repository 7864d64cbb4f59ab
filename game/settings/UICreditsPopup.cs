/*
 * Lists the main credits and the special thanks as paragraphs each time the popup starts to show,
 * leaving out empty texts.
 */
using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Settings;

public sealed class UICreditsPopup : UIPopup
{
    public GenericListAdapter list = null!;

    protected override void OnShowStart()
    {
        var credits = ConfigurationManager.Handler<CreditsReader>();
        list.Initialize(new[] { credits.GetMainCredits, credits.GetSpecialThanks }
            .Where(text => text.Length > 0).Select(text => new ExtraItemData(text, false, default)));
    }
}
