/*
 * Answers permission requests without showing a prompt: the status is Unknown, so IsAuthorized is
 * false, and the dismissed callback runs before TriggerIdfaPopup returns.
 */
using Gridora.Core;

namespace Gridora.Platform;

/// <summary>For platforms without a tracking prompt.</summary>
public sealed class VoidIdfaPopupImplementation : IdfaPopupImplementation
{
    public override bool IsRequiredByPlatform => Utils.Ios.IsIosVersionOrNewer("14.0");

    public override IdfaAuthorizationStatus GetAuthorizationStatus() => IdfaAuthorizationStatus.Unknown;

    public override void TriggerIdfaPopup(Action dismissed) => dismissed();
}
