using Gridora.Core;
using Gridora.Login;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Login;

sealed class LoginSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UILoginPage>(),
        ScreenSample.Popup<UIWaitingForLoginPopup>(),
        ScreenSample.Popup<UIGuestConfirmationPopup>(),
        ScreenSample.Popup<UIGuestIncentivePopup>(),
        Account<UIAccountLinkPopup>(),
        Account<UIAccountRestorationPopup>(),
        Account<UIAccountSwitchConfirmationPopup>(),
        Account<UIConfirmLogoutAndTryAgainPopup>(),
        Account<UIGuestReplacedPopup>(),
        Account<UIStolenLoginPopup>(),
    ];

    static ScreenSample Account<T>() where T : UIAccountPopup => new(typeof(T).Name, () =>
    {
        Managers.Get<GR_NavigationManager>()!.SetSelectedSettingType(IdSource.Google);
        UIWrapper.OpenPopup<T>();
    });
}
