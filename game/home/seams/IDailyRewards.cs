namespace Gridora.Home;

/// <summary>The prize of the day, which is shown before the home page. Its manager is one.</summary>
public interface IDailyRewards
{
    /// <summary>Opens its page when there is a prize to claim. False when there is none: then the home page comes.</summary>
    bool TryToOpenPage();
}
