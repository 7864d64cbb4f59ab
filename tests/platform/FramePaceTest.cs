using Gridora.Engine;

namespace Gridora.Tests.Platform;

public class FramePaceTest
{
    [Fact]
    public void Frames_keep_their_distance_and_a_late_one_is_not_made_up_for()
    {
        var pace = new FramePace();
        Assert.Equal(0, pace.Next(5, 0.01));
        Assert.Equal(0.006, pace.Next(5.004, 0.01), 9);
        // The last sleep took 0.001 too long; the frame after it is due at its old time all the same.
        Assert.Equal(0.009, pace.Next(5.011, 0.01), 9);
        Assert.Equal(0, pace.Next(5.5, 0.01));
        Assert.Equal(0.01, pace.Next(5.5, 0.01), 9);
    }
}
