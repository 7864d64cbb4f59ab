/*
 * Lists the login, guest, deletion and account screens in the states in which they are to be
 * sampled. Entries with a setup action first supply what the screen displays, such as a profile,
 * names or an error text. Popups that expect a callback get an empty one, since a sample needs no
 * answer. A screen that appears twice has a suffix such as "-error" for its second state, which
 * keeps the two samples apart.
 */
using Gridora.Core;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Tests.Competitions;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Login;

sealed class LoginSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UILoginPage>(),
        ScreenSample.Popup<UIWaitingForLoginPopup>(),
        ScreenSample.Popup<UIWaitingForLoginPopup>(
            _ => Managers.Get<GR_LoginFlowEventsManager>()!.ShowConnectionErrorUI!(Managers.Get<ITexts>()!.GetLocalizedText("fb_login_failed")), "-error"),
        ScreenSample.Popup<UIGuestConfirmationPopup>(),
        ScreenSample.Popup<UIGuestIncentivePopup>(_ => FakeSeason.Profile(FakeSeason.Team("herons"))),
        ScreenSample.Popup<UISimulatedSignInPopup>(popup => popup.Setup(IdSource.Facebook, new(IdSource.Facebook), _ => { })),
        ScreenSample.Popup<UISimulatedInvitePopup>(popup => popup.Setup(
            "Invite friends", "Join my club in Gridora!", ["Nora Lind", "Theo Marsh", "Priya Nair", "Owen Clarke", "Sam Okafor"], _ => { })),
        ScreenSample.Popup<UIDeletionInformationPopup>(),
        ScreenSample.Popup<UIDeletionInformationPopup>(popup => popup.ShowFailure(true), "-failed"),
        ScreenSample.Popup<UIDeletionConfirmationPopup>(),
        ScreenSample.Popup<UIDeletionWarningPopup>(),
        ScreenSample.Popup<UIDeletionCancelledPopup>(),
        Account<UIAccountLinkPopup>(),
        Account<UIAccountRestorationPopup>(),
        Account<UIAccountSwitchConfirmationPopup>(),
        Account<UIConfirmLogoutAndTryAgainPopup>(),
        Account<UIGuestReplacedPopup>(),
        Account<UIAccountUnreadablePopup>(),
        Account<UIDamagedWorldPopup>(),
        Account<UIFullDiskPopup>(),
        Account<UIStolenLoginPopup>(),
        ScreenSample.Popup<UIBannedAccountPopup>(_ => FakeSeason.Profile(FakeSeason.Team("herons"))),
    ];

    /// <summary>
    /// Builds a sample named after the popup's type.
    /// </summary>
    static ScreenSample Account<T>() where T : UIAccountPopup => new(typeof(T).Name, () =>
    {
        // Selected before the popup opens, so that an account popup finds Google as its provider
        // from the start.
        Managers.Get<GR_NavigationManager>()!.SetSelectedSettingType(IdSource.Google);
        UIWrapper.OpenPopup<T>();
    });
}
