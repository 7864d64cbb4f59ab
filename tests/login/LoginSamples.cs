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
        ScreenSample.Popup<UIGuestConfirmationPopup>(),
        ScreenSample.Popup<UIGuestIncentivePopup>(),
        ScreenSample.Popup<UIWaitingForLoginPopup>(),
        ScreenSample.Popup<UIWaitingForLoginPopup>(
            _ => Managers.Get<GR_LoginFlowEventsManager>()!.ShowConnectionErrorUI!(Managers.Get<ITexts>()!.GetLocalizedText("fb_login_failed")), "-error"),
        ScreenSample.Popup<UIStolenLoginPopup>(),
        ScreenSample.Popup<UIGuestReplacedPopup>(),
        About<UIAccountLinkPopup>(),
        About<UIAccountRestorationPopup>(),
        About<UIAccountSwitchConfirmationPopup>(),
        About<UIConfirmLogoutAndTryAgainPopup>(),
    ];

    static ScreenSample About<T>() where T : UIPopup
    {
        var sample = ScreenSample.Popup<T>();
        return sample with
        {
            Open = () =>
            {
                Managers.Get<GR_NavigationManager>()!.SetSelectedSettingType(IdSource.Google);
                sample.Open();
            },
        };
    }
}
