using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Base class of the popups from which a deletion is scheduled or cancelled.</summary>
public abstract class UIDeletionPopup : UIPopup
{
    public LocalizedRichText popupText = null!;
    public UIButtonWrapper readMoreButton = null!;
    public Node failure = null!;

    public void ShowFailure(bool failed) => failure.SetActive(failed);

    protected override void OnCreated()
    {
        base.OnCreated();
        readMoreButton.AddListener(GR_AccountDeletion.OpenReadMoreLink);
    }

    protected override void OnShowStart() => ShowFailure(false);
}
