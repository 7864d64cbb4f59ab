namespace Gridora.Platform;

/// <summary>The platform's prompt for permission to track the player.</summary>
public abstract class IdfaPopupImplementation
{
    /// <summary>Whether the platform asks for this permission at all.</summary>
    public abstract bool IsRequiredByPlatform { get; }

    public bool IsAuthorized => GetAuthorizationStatus() == IdfaAuthorizationStatus.Authorized;

    public abstract IdfaAuthorizationStatus GetAuthorizationStatus();

    public abstract void TriggerIdfaPopup(Action dismissed);
}
