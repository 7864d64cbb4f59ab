using System.Globalization;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Shows the days until the deletion, and lets the player cancel it.</summary>
public abstract class UIDeletionScheduledPopup : UIDeletionPopup
{
    public UIButtonWrapper cancelDeletionButton = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        cancelDeletionButton.AddListener(() => GR_AccountDeletion.Instance?.CancelDeletion(this));
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        var days = Math.Max(0, GR_AccountDeletion.Instance?.DeletionRemainingTime.Days ?? 0);
        popupText.GenericTextReplacement(days.ToString(CultureInfo.InvariantCulture));
    }
}

/// <summary>Reminds the player of a pending deletion.</summary>
public sealed class UIDeletionWarningPopup : UIDeletionScheduledPopup;

/// <summary>Confirms that the deletion has just been scheduled.</summary>
public sealed class UIDeletionConfirmationPopup : UIDeletionScheduledPopup;
