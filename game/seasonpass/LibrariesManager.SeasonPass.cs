/*
 * Reaches the season manager through the libraries; null while none is alive.
 */
using Gridora.SeasonPass;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_SeasonManager? SeasonPass => GR_SeasonManager.Get();
}
