/*
 * Offers the tutorial manager through LibrariesManager, looked up on each access.
 */
using Gridora.Tutorial;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();
}
