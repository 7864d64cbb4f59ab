using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Core;

/// <summary>
/// Gives features the single instance of each long-lived service, or null before it exists. Add a property here for each new
/// service.
/// </summary>
public sealed class LibrariesManager : BaseManager
{
    public GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();

    public UIManager? UI => UIManager.Instance;

    public NotchManager? Notch => NotchManager.Instance;
}
