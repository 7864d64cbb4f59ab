/*
 * Fills the place of the notification delegate, with nothing to implement.
 */
namespace Gridora.Promotions;

public sealed class DefaultNotificationDelegate : INotificationDelegate;
