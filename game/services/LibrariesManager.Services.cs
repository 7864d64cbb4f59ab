/*
 * Forwards to each service's own Instance, so nothing is cached here.
 */
using Gridora.Services;

namespace Gridora.Core;

public sealed partial class LibrariesManager
{
    public GR_RateIt? Rate => GR_RateIt.Instance;

    public CompanyInfoManager? CompanyInfo => CompanyInfoManager.Instance;
}
