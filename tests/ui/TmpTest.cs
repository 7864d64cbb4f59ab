/*
 * Takes pictures of the home page at 1080 by 1920 while the update popup opens and closes. It
 * asserts nothing itself.
 */
using Gridora.Ui;
namespace Gridora.Tests.Ui;
public class TmpTest : UiTest
{
    [Fact]
    public void Home()
    {
        Host.Resize(1080, 1920);
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(40);
        Shot("home");
        UIWrapper.OpenPopup<UIUpdateGamePopup>();
        Host.Steps(5);
        Shot("popup5");
        Host.Steps(30);
        Shot("popup");
        UIWrapper.ClosePopup<UIUpdateGamePopup>();
        Host.Steps(4);
        Shot("after4");
        Host.Steps(20);
        Shot("after");
    }
}
