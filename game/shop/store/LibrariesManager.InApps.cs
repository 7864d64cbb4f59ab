/*
 * Hands out GR_InApps.Instance through LibrariesManager, read afresh on each access.
 */
using Gridora.Shop;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_InApps? InApps => GR_InApps.Instance;
}
