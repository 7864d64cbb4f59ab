/*
 * Checks two kinds of rows in the settings popup inside a full game host: the language row with
 * its mark, and the audio switches. Both tests open the popup, take its first row and call Setup
 * on it directly, so the row's type does not depend on the list the popup built.
 */
using Gridora.Config;
using Gridora.Settings;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Config;

/// <summary>
/// xUnit does not run tests of one collection in parallel, which keeps game hosts in this
/// collection from running at the same time.
/// </summary>
[Collection("host")]
public sealed class SettingsRowsTest
{
    [Theory]
    [InlineData("Klingon", true)]
    [InlineData("ENGLISH", false)]
    public void The_language_row_is_marked_if_the_current_language_is_not_the_devices(string equivalent, bool isMarked)
    {
        using var game = new GameHost();
        // Replaces the language sheet by a single entry for en. "ENGLISH" matches the device's
        // language despite its case, so only "Klingon" leaves a difference to mark.
        ConfigurationManager.Handler<LanguageConfigurationReader>().OnConfigFileParsed(SpreadsheetFileParser.Read(
            $$$"""{"gameConfig":{"languageConfig":[{"id":"en","systemLanguageEquivalent":"{{{equivalent}}}","showNotificationWhenAvailable":true}]}}""",
            new())!);
        UIWrapper.OpenPopup<UISettingsPopup>();
        var row = game.WaitFor<UISettingsPopup>().Node.Below<UISettingsItem>()!;
        row.Setup(new SettingsRow(new(SettingsType.Language, "options_language", "menu_change"), 0), 0);
        Assert.Equal(isMarked, row.languageAvailableNotification.ActiveSelf);
    }

    [Fact]
    public void A_switch_changes_either_the_music_or_the_sounds()
    {
        using var game = new GameHost();
        UIWrapper.OpenPopup<UISettingsPopup>();
        var row = game.WaitFor<UISettingsPopup>().Node.Below<UISettingsItem>()!;
        // The row first serves as a login row, so the switches below also prove that a row can be
        // reused for another type.
        row.Setup(new SettingsRow(new(SettingsType.Apple, "options_login", "options_login"), 0), 0);
        // The music is off from the start.
        Assert.Equal((true, true), Switch(SettingsType.Music));
        Assert.Equal((false, true), Switch(SettingsType.Music));
        Assert.Equal((false, false), Switch(SettingsType.Sounds));

        (bool Music, bool Sounds) Switch(SettingsType type)
        {
            // The row is set up anew before each tap and must take over the current state of its
            // type, or the tap would switch the wrong way.
            row.Setup(new SettingsRow(new(type, "options_sounds", "menu_change"), 0), 0);
            game.Host.Tap(row.audioToggle.Node);
            return (Audio.GetMusicsEnabled(), Audio.GetSoundEnabled());
        }
    }
}
