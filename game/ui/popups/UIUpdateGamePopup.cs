using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Announces a newer version of the game. It cannot be dismissed if the update is mandatory (hard).</summary>
public sealed class UIUpdateGamePopup : UIPopup
{
    public UIButtonWrapper updateButton = null!;

    /// <summary>An outdated client cannot continue.</summary>
    public override bool MustBeAnswered => !panelButton!.Interactable;

    public void SetIsHard(bool isHard)
    {
        closeButton!.Node.SetActive(!isHard);
        panelButton!.Interactable = !isHard;
    }

    /// <summary>The back key cannot dismiss a mandatory update either.</summary>
    public override void OnBackButton()
    {
        if (panelButton!.Interactable)
            base.OnBackButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        updateButton.AddListener(OpenStore);
    }

    static void OpenStore()
    {
        var address = ServiceImplementationHolder<IGeneralSettings>.Implementation?.GetString("androidUpgradeUrl");
        if (!string.IsNullOrEmpty(address))
            Web.Open(address);
    }
}
