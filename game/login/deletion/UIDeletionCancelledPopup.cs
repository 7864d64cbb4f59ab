/*
 * Tells the player that the deletion is cancelled, once the service has confirmed it.
 */
namespace Gridora.Login;

public sealed class UIDeletionCancelledPopup : UIAccountPopup;
