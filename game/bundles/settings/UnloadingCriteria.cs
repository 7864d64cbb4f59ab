/*
 * Lists the choices for RAMHandlingCriteria, whose default is the zero value, Always.
 */
namespace Gridora.Bundles;

public enum UnloadingCriteria
{
    Always,
    IfExceedMemoryBudget,
    OnDemand,
    Never,
}
