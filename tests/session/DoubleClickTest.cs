/*
 * Double-clicks header buttons and checks that the second click does not close the popup that the
 * first one opened.
 */
using Gridora.Ui;

namespace Gridora.Tests.Session;

[Collection("host")]
public sealed class DoubleClickTest
{
    [Fact]
    public void A_popup_stays_open_after_a_double_click_on_its_button()
    {
        using var game = new GameHost();
        foreach (var button in new[] { "UIHeader/avatar", "UIHeader/News", "UIHeader/More[0]", "UIHeader/More[1]" })
        {
            game.DoubleClick(button);
            game.Pass(1);
            Assert.True(UIWrapper.CurrentPopup is not null, button);
            game.PressEscape();
            // The next button needs a screen without a popup over it.
            game.PassUntil(() => UIWrapper.CurrentPopup is null);
        }
    }
}
