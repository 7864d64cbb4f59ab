using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>Warns that the season is over before its gold pass is bought.</summary>
public sealed class UISeasonExtendedPurchaseInfoPopup : UISeasonPopup
{
    public UIButtonWrapper confirm = null!;
    public UIButtonWrapper cancel = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        cancel.AddListener(OnCloseButton);
        confirm.AddListener(() =>
        {
            // In this order, because the purchase opens popups of its own.
            UIWrapper.CloseAllPopups();
            Season.OnBuyPass();
        });
    }

    protected override void OnShowStart()
    {
        ShowSeasonName();
        ApplyColours(gold: false);
    }
}
