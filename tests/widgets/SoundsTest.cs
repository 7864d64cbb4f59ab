/*
 * Renders each sound recipe and checks its samples for loudness, offset and clean edges; the names
 * come from the recipe table, so a new recipe is tested without a change here.
 */
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class SoundsTest
{
    public static TheoryData<string> Names => [.. Features.SoundRecipes.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_sound_leaves_headroom_and_has_no_clicks(string name)
    {
        var database = new AudioDatabase();
        database.AddRecipes(Features.SoundRecipes);
        var samples = database.Get(name)!.Samples;
        float peak = 0, sum = 0;
        foreach (var sample in samples)
        {
            peak = Math.Max(peak, Math.Abs(sample));
            sum += sample;
        }

        // The extra 0.001 above one half leaves room for rounding. A sound without samples has a
        // peak of 0 and fails here, before the division and the indexing below.
        Assert.InRange(peak, 0.15f, 0.501f);
        // A mean far from 0 would be a constant offset, which is inaudible itself but clicks when
        // the sound starts or stops.
        Assert.InRange(sum / samples.Length, -0.01f, 0.01f);
        // A loop must join seamlessly; every other sound starts and ends in silence.
        if (name.EndsWith("ambience"))
            Assert.InRange(samples[0] - samples[^1], -0.15f, 0.15f);
        else
            Assert.All([samples[0], samples[^1]], edge => Assert.InRange(edge, -0.005f, 0.005f));
    }
}
