using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Settings;

namespace Gridora.Login;

/// <summary>The login's part of the start-up scene. It stays when the main scene comes.</summary>
public static class LoginObjects
{
    /// <summary>Call it last of all: with the start-up driver, the game sets out.</summary>
    public static void AddTo(Scene scene)
    {
        var login = scene.Child("login");
        World.Keep(login);
        ServiceImplementationHolder<IScreens>.Implementation = new LoginScreens();
        SettingsActions.On(SettingsType.Facebook, () => Managers.Get<StartupFlowManager>()?.Connect(IdSource.Facebook));
        SettingsActions.On(SettingsType.Google, () => Managers.Get<StartupFlowManager>()?.Connect(IdSource.Google));
        SettingsActions.On(SettingsType.Logout, () => Managers.Get<StartupFlowManager>()?.LoginFlow.LogOut());
        SettingsActions.On(SettingsType.MoreGames, CompanyInfoManager.DisplayMoreGamesPage);
        SettingsActions.On(SettingsType.Contacts, CompanyInfoManager.DisplayCustomerSupportPage);
        SettingsActions.On(SettingsType.TermsOfService, CompanyInfoManager.DisplayTermsAndConditions);
        SettingsActions.On(SettingsType.Privacy, CompanyInfoManager.DisplayPrivacyPolicy);
        login.Add<GR_LoginFlowEventsManager>();
        var flow = login.Add<GR_LoginFlow>();
        login.AddModule<StartupFlowManager>(driver => driver.loginFlow = flow);
    }
}
