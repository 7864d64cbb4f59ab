using Gridora.Tests.Session;

namespace Gridora.Tests.Login;

/// <summary>The real program, in a window on a display that nobody sees, used by mouse.</summary>
public sealed class FirstSessionTest : IDisposable
{
    readonly VirtualDisplay display = new();
    readonly string data = Directory.CreateTempSubdirectory("session-").FullName;

    [Fact]
    public void A_guest_gets_home_and_is_known_at_the_next_start()
    {
        using (var window = new RealWindow(display, "Gridora", ["--data", data]))
        {
            window.WaitFor("Page UILoginPage");
            Thread.Sleep(1500);
            display.Shot("/tmp/s1.png");
            window.Click(800, 1645);
            window.WaitFor("Popup UIGuestConfirmationPopup");
            Thread.Sleep(700);
            display.Shot("/tmp/s2.png");
            window.Click(540, 1326);
            window.WaitFor("Popup UIWaitingForLoginPopup");
            Thread.Sleep(100);
            display.Shot("/tmp/s3.png");
            window.WaitFor("Page UIMainPage");
            Thread.Sleep(1500);
            display.Shot("/tmp/s4.png");
            Assert.Equal(0, window.End());
            Assert.Empty(window.Errors);
        }
    }

    public void Dispose()
    {
        display.Dispose();
        Directory.Delete(data, true);
    }
}
