using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The inbox.</summary>
public sealed class NotificationsFeature : Feature
{
    protected override void AddObjects(Node node) => node.Add<GR_NotificationsManager>();
}
