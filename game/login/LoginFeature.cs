/*
 * Wires the login into the game: it registers the screens, binds the settings entries and adds the
 * login objects to the node. The settings handlers look up the driver when they run, so they can
 * be registered before it exists.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Settings;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The login flow, and the start-up driver that runs it.</summary>
public sealed class LoginFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        ServiceImplementationHolder<IScreens>.Implementation = new LoginScreens();
        SettingsActions.On(SettingsType.Facebook, () => Managers.Get<StartupFlowManager>()?.Connect(IdSource.Facebook));
        SettingsActions.On(SettingsType.Google, () => Managers.Get<StartupFlowManager>()?.Connect(IdSource.Google));
        SettingsActions.On(SettingsType.Logout, () =>
        {
            SlotsManager.DeleteSavedEnergyMultiplier();
            Managers.Get<StartupFlowManager>()?.LoginFlow.LogOut();
        });
        SettingsActions.On(SettingsType.DeleteAccount, () => GR_AccountDeletion.Instance?.RequestDeletion());
        node.Add<GR_LoginFlowEventsManager>();
        // Added before the account deletion and the start-up driver, because both are handed this
        // instance.
        var flow = node.Add<GR_LoginFlow>();
        node.Add<GR_AccountDeletion>(deletion => deletion.loginFlow = flow);
        node.AddModule<StartupFlowManager>(driver => driver.loginFlow = flow);
    }
}
