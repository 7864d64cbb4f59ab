using Gridora.Core;
using Gridora.Settings;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Config;

[Collection("host")]
public sealed class SettingsRowsTest
{
    [Fact]
    public void A_music_row_switches_the_music_only()
    {
        using var game = new GameHost();
        UIWrapper.OpenPopup<UISettingsPopup>();
        var row = game.WaitFor<UISettingsPopup>().Node.Below<UISettingsItem>()!;
        row.Setup(new SettingsRow(new(SettingsType.Apple, "options_login", "options_login"), 0), 0);
        row.Setup(new SettingsRow(new(SettingsType.Music, "options_sounds", "menu_change"), 0), 0);
        row.audioToggle.Value = false;
        var audio = Managers.Get<AudioManager>()!;
        Assert.Equal((false, true), (audio.IsMusicEnabled(), audio.IsSoundEnabled()));
    }
}
