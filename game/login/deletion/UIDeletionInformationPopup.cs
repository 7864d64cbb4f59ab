/*
 * Lets the player keep or delete the account: keeping closes the popup, while deleting hands it to
 * CommitDeletion, which later closes it or shows the failure on it.
 */
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Explains the deletion and lets the player schedule it.</summary>
public sealed class UIDeletionInformationPopup : UIDeletionPopup
{
    public UIButtonWrapper keepButton = null!;
    public UIButtonWrapper deleteButton = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        keepButton.AddListener(OnCloseButton);
        deleteButton.AddListener(() => GR_AccountDeletion.Instance?.CommitDeletion(this));
    }
}
