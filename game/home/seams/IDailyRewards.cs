namespace Gridora.Home;

/// <summary>The daily reward, which is shown before the home page, as seen by the UI layer.</summary>
public interface IDailyRewards
{
    /// <summary>Opens the reward page if there is a reward to claim. Otherwise returns false, and the caller opens the home page.</summary>
    bool TryToOpenPage();
}
