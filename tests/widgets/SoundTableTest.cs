/*
 * Checks which sounds play for buttons, popups and game events, and how they are switched off.
 * Click sends pointer events straight to the button, and Played then lists what is sounding and
 * silences it, so a result covers only what started since the last reading. Both need the page and
 * button that the constructor sets up.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class SoundTableTest : UiTest
{
    readonly UIButtonWrapper button;

    public SoundTableTest()
    {
        var page = Node.Make("page");
        page.Rect.Size = Screen.Size;
        page.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 1000));
        button = page.Button(Gridora.Ui.Look.ButtonKind.Ok, "menu_yes", 300, 900, 400, 104);
        Host.Steps(30, 0.1f);
    }

    /// <summary>Returns the names and volumes of the sounds now playing, and stops them.</summary>
    static (string, float)[] Played()
    {
        // ToArray must finish the query before the sources are stopped, or none would still count
        // as playing.
        var played = Audio.Instance!.Node.GetAll<SoundSource>().Where(s => s.IsPlaying).Select(s => (s.Clip!.Name, s.Volume)).ToArray();
        Audio.StopAllSources();
        return played;
    }

    (string, float)[] Click()
    {
        button.buttonComponent.OnPointerDown(new PointerEvent());
        button.buttonComponent.OnPointerClick(new PointerEvent());
        // Sounds are read before time moves on, so a short one cannot have ended unnoticed.
        var played = Played();
        Host.Steps(3, 0.1f);
        return played;
    }

    [Fact]
    public void Buttons_click_unless_they_have_a_sound_of_their_own()
    {
        Assert.Equal([("sfx_button", 0.3f)], Click());
        var own = button.Node.Add<ButtonClickSoundContainer>(c => (c.soundName, c.volume) = ("sfx_gold", 0.8f));
        // The container replaces the sound at once, but its volume of 0.8 is ignored until
        // overrideVolume is set; until then the usual 0.3 applies.
        Assert.Equal([("sfx_gold", 0.3f)], Click());
        own.overrideVolume = true;
        Assert.Equal([("sfx_gold", 0.8f)], Click());
        button.Node.SetActive(false);
        // The events reach the button directly even when it is hidden, so the silence comes from
        // the button itself.
        Assert.Empty(Click());
    }

    [Fact]
    public void Popups_and_game_events_play_their_sounds()
    {
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>();
        Assert.Equal([("sfx_popup", 0.9f)], Played());
        Node.Make("lock").Add<UILockAnimationEvents>().InvokeUnlockSound();
        Assert.Equal([("sfx_padlock", 1)], Played());
    }

    [Fact]
    public void The_player_and_the_configuration_can_switch_sounds_off()
    {
        var manager = Managers.Get<AudioManager>()!;
        manager.MuteSounds(true);
        Assert.Empty(Click());
        // Sound is unmuted first, so the silence that follows is due to the configuration alone.
        manager.MuteSounds(false);
        Configure("true");
        Assert.False(manager.IsEnabled());
        Assert.Empty(Click());
        Configure("false");
        Assert.Single(Click());

        // Feeds a small configuration through the real parser and reader, then raises
        // OnConfigurationUpdateEnded. The event must come last, as listeners should find the new
        // values.
        static void Configure(string disableSounds)
        {
            var text = """{"gameConfig": {"generalConfig": [{"k": "disableSounds", "v": "?"}]}}""".Replace("?", disableSounds);
            ConfigurationManager.Handler<GenericsReader>().OnConfigFileParsed(SpreadsheetFileParser.Read(text, new ConfigurationAbTests())!);
            Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded!.Invoke();
        }
    }
}
