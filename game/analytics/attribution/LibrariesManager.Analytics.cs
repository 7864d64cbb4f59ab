/*
 * Passes on GR_Firebase.Instance, looked up at each read, so it may be null.
 */
using Gridora.Analytics;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_Firebase? Firebase => GR_Firebase.Instance;
}
