/*
 * Checks the list of settings rows, the shortening of user ids and the popup that covers a
 * configuration update. The rows are built from two inputs, a function that tells which accounts
 * are logged in and whether there are sounds. For the popup, a small fake of the screens records
 * whether it is open, and the test raises the events and screen changes itself.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Settings;
using Gridora.Tests.Connection;
using Type = Gridora.Settings.SettingsType;

namespace Gridora.Tests.Config;

public class SettingsTest : OnlineTest
{
    sealed class Screens : IConfigurationScreens
    {
        /// <summary>
        /// The test sets this to decide when the update may start.
        /// </summary>
        public bool IsHomeFree { get; set; }

        public bool IsOpen { get; private set; }

        public void OpenConfigUpdatePopup() => IsOpen = true;

        public void CloseConfigUpdatePopup() => IsOpen = false;
    }

    [Fact]
    public void Only_settings_that_have_an_effect_are_listed()
    {
        Begin(IdSource.None);
        Host.RunUntil(() => Settings.IsReady);
        // Without a login and without sounds, there is no row for logging out, music or sounds.
        Assert.Equal(
            [
                Type.Facebook, Type.Google, Type.UserInfo, Type.Language, Type.MoreGames, Type.Contacts, Type.TermsOfService, Type.Privacy,
                Type.Credits, Type.DeleteAccount, Type.Version,
            ],
            SettingsRows.Build(_ => false, hasSounds: false).Select(row => row.Type));
        var rows = SettingsRows.Build(source => source == IdSource.Facebook, hasSounds: true);
        Assert.Equal((Type.Logout, true, "options_loggedin"), (rows[0].Type, rows[1].IsLoggedIn, rows[1].ButtonDescription));
        // Distinct keeps the order of first appearance, so this checks the order of the sections
        // too.
        Assert.Equal(["header_account", "header_playerdetails", "header_gameoptions"], rows.Select(row => row.Header).Distinct());
        Assert.StartsWith("1.0.0 - 100 - Live - ", SettingsRows.GetVersionText());
        Assert.EndsWith(" (CFG:999)", SettingsRows.GetVersionText());
    }

    /// <summary>
    /// The first id is cut at its last hyphen. Ids stay whole if they are short, such as the ten
    /// characters of "abcd-efghi", if they have no hyphen, or if the only one is at the start.
    /// </summary>
    [Theory]
    [InlineData("abcd-efgh-ijkl", "abcd-efgh ...")]
    [InlineData("abcdefghijklm", "abcdefghijklm")]
    [InlineData("-bcdefghijklm", "-bcdefghijklm")]
    [InlineData("abcd-efghi", "abcd-efghi")]
    [InlineData("", "")]
    public void A_long_id_is_truncated_at_a_hyphen(string id, string expected) => Assert.Equal(expected, SettingsRows.ShortenUserId(id));

    [Fact]
    public void An_announced_version_is_applied_on_the_home_page_behind_a_brief_popup()
    {
        Begin(IdSource.None);
        Host.RunUntil(() => Settings.IsReady);
        var screens = new Screens();
        ServiceImplementationHolder<IConfigurationScreens>.Implementation = screens;
        var initializer = World.Find<GR_UIConfigUpdatePopupInitializer>()!;
        var updates = 0;
        Settings.OnConfigurationUpdateStarted += () => updates++;

        // Raises the event directly, in place of an announcement by the server.
        Settings.OnConfigurationUpdateMessageReceived!();
        initializer.OnScreensChanged();
        // The home page is not free yet, so the announcement is kept and nothing opens.
        Assert.Equal((false, 0), (screens.IsOpen, updates));
        screens.IsHomeFree = true;
        initializer.OnScreensChanged();
        Assert.Equal((true, 1), (screens.IsOpen, updates));
        // The popup is still open after 1.9 seconds and closed after 2.1.
        Host.Steps(19, 0.1f);
        Assert.True(screens.IsOpen);
        Host.Steps(2, 0.1f);
        // A further screen change must not start the update again, because the announcement has
        // been used up.
        initializer.OnScreensChanged();
        Assert.Equal((false, 1), (screens.IsOpen, updates));
    }
}
