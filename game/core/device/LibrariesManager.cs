using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Core;

/// <summary>
/// Gives features the one instance of each long-lived service, or nothing before it exists. A new service gets its line here.
/// </summary>
public sealed class LibrariesManager : BaseManager
{
    public GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();

    public UIManager? UI => UIManager.Instance;

    public NotchManager? Notch => NotchManager.Instance;
}
