using Gridora.Engine;

namespace Gridora.Tests.Platform;

public class FramePaceTest
{
    [Fact]
    public void Frames_keep_their_interval_and_do_not_catch_up_after_a_late_one()
    {
        var pace = new FramePace();
        Assert.Equal(0, pace.Next(5, 0.01));
        Assert.Equal(0.006, pace.Next(5.004, 0.01), 9);
        // The last sleep overshot by 0.001; the next frame is still due at its scheduled time.
        Assert.Equal(0.009, pace.Next(5.011, 0.01), 9);
        Assert.Equal(0, pace.Next(5.5, 0.01));
        Assert.Equal(0.01, pace.Next(5.5, 0.01), 9);
    }
}
