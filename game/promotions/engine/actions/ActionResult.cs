namespace Gridora.Promotions;

public enum ActionResult
{
    Success,

    /// <summary>The outcome is reported later, through <see cref="ActionManager.NotifySuccess"/>.</summary>
    Delayed,
    Fail,
}
