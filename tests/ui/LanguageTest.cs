/*
 * Switches the language through the real popups, from the starting language to Arabic and then to
 * English, and checks that an already open settings row follows each change. Positions are
 * compared after 20 steps, when the layout has settled.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Settings;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class LanguageTest : UiTest
{
    [Fact]
    public void Rows_are_mirrored_while_a_right_to_left_language_is_selected()
    {
        UIWrapper.OpenPopup<UISettingsPopup>();
        UIWrapper.OpenPopup<UILanguagePopup>();
        Host.Steps(20);
        var setting = World.Find<UISettingsItem>()!;
        // Positions and text are captured before the first switch, so the final comparison proves
        // that mirroring is undone exactly.
        var rest = (setting.icon.Rect.ScreenCentre, setting.simpleButton.Rect.ScreenCentre, setting.description.Text);
        var arabic = World.FindAll<UILanguageItem>().Find(row => row.description.Text == "العربية")!;
        Host.Tap(arabic.simpleButton.Node);
        Host.Steps(20);
        Assert.True(setting.icon.Rect.ScreenCentre.X > setting.simpleButton.Rect.ScreenCentre.X);
        Assert.True(arabic.inUse.ActiveSelf);
        // Only the language row has an active extra description, which is how it is found.
        Assert.Equal("العربية", World.FindAll<UISettingsItem>().Find(row => row.extraDescription.Node.Active)!.extraDescription.Text);
        Assert.Equal("ar", Managers.Get<LocalizationManager>()!.GetCurrentLanguageId());

        var english = World.FindAll<UILanguageItem>().Find(row => row.description.Text == "English")!;
        Host.Tap(english.simpleButton.Node);
        Host.Steps(20);
        Assert.Equal(rest, (setting.icon.Rect.ScreenCentre, setting.simpleButton.Rect.ScreenCentre, setting.description.Text));
    }
}
