/*
 * Tests the text of clocks and durations, and the routine that counts down to a moment.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class CountdownsTest : UiTest
{
    [Theory]
    [InlineData(-5, "00:00", "00:00:00")]
    [InlineData(75, "01:15", "00:01:15")]
    [InlineData(443_045, "7384:05", "123:04:05")]
    public void The_largest_unit_of_a_clock_has_no_limit(int seconds, string clock, string withHours) =>
        Assert.Equal((clock, withHours), (Countdowns.Clock(seconds), Countdowns.ClockWithHours(seconds)));

    [Fact]
    public void Only_the_units_of_a_duration_are_translated()
    {
        Managers.Get<LocalizationManager>()!.ChangeLanguage("ja");
        Assert.Equal("1日 2時間 5分, 24 時間, 3 days", DurationTexts.Translated("1d 2h 5m, 24 h, 3 days"));
    }

    [Fact]
    public void A_countdown_shows_each_second_once_and_follows_a_jump_of_the_clock()
    {
        List<int> shown = [];
        // Whole seconds are rounded down: 602.5 shows 602, and 601 follows within the first 60
        // frames. The jump of 600 leaves 1.5 s, so the values between are left out.
        var routine = Make<Group>().StartRoutine(Countdowns.Until(DateTimeUtils.GetCurrentTime().AddSeconds(602.5), shown.Add));
        Host.Steps(60);
        Host.Platform.Advance(600);
        Host.Steps(60);
        Assert.Equal([602, 601, 1, 0], shown);
        // Half a second remains although 0 is already shown, so the routine ends later than its
        // last value.
        Assert.True(routine.IsRunning());

        Host.Steps(60);
        Assert.False(routine.IsRunning());
    }
}
