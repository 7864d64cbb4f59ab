/*
 * Keeps the latest destination and the latest reward result of a link in one slot each. A setter
 * stores the value and raises its event, and the UI takes the value with the matching request
 * method, as UIWrapper.TryToOpenAppLink does.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;

namespace Gridora.Services;

/// <summary>Holds the results of a link until the UI takes them. A new result replaces one that was not taken.</summary>
public sealed class AppLinksManager : BaseManager
{
    DeepLinkDestinationData? deepLinkDestinationData;
    RewardLinkData? rewardLinkData;

    public event Action<DeepLinkDestinationData>? OnAppLinkDataReady;

    public event Action<RewardLinkData>? OnRewardLinkDataReady;

    /// <summary>
    /// The assignment is evaluated before Raise is called, so a handler can already take the value
    /// from the slot.
    /// </summary>
    public void SetDeepLinkDestinationData(DeepLinkDestinationData destination) => Guarded.Raise(OnAppLinkDataReady, deepLinkDestinationData = destination);

    public void SetRewardLinkData(RewardLinkData result) => Guarded.Raise(OnRewardLinkDataReady, rewardLinkData = result);

    /// <summary>
    /// Empties the slot as it reads it, so a second call returns null until a new link arrives.
    /// </summary>
    public DeepLinkDestinationData? RequestAndResetAppLinkData()
    {
        (var destination, deepLinkDestinationData) = (deepLinkDestinationData, null);
        return destination;
    }

    public RewardLinkData? RequestAndResetRewardLinkData()
    {
        (var result, rewardLinkData) = (rewardLinkData, null);
        return result;
    }

    public bool IsRewardLinkDataReady() => rewardLinkData is not null;
}
