namespace Gridora.Promotions;

/// <summary>Has no members: the engine never calls the game about reminders. The game asks with <see cref="PromoManager.GetAllNotifications"/>.</summary>
public interface INotificationDelegate;
