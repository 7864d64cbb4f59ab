/*
 * Lists the possible states of the tracking permission, of which
 * IdfaPopupImplementation.IsAuthorized accepts only Authorized.
 */
namespace Gridora.Platform;

public enum IdfaAuthorizationStatus
{
    NotDetermined,
    Authorized,
    Denied,
    Restricted,
    Unknown,
}
