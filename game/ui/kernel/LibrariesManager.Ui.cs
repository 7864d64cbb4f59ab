/*
 * Exposes the current UIManager, which is null while none is set.
 */
using Gridora.Ui;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public UIManager? UI => UIManager.Instance;
}
