/*
 * Checks particle systems by stepping frames and counting bright pixels, callbacks or redraws.
 * Most tests build their system through one helper that configures it under a page with a canvas
 * and draws a first frame; the last one copies a template placed outside the page. Random spread
 * is met with ranges, or with a fixed seed where two pictures must be equal.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using SkiaSharp;

namespace Gridora.Tests.Motion;

public class ParticlesTest : EngineTest
{
    readonly Node page = Node.Make("page");

    public ParticlesTest() => page.Add<Canvas>();

    /// <summary>
    /// The rectangle is reduced to a point, so particles start from one place. The frame drawn here
    /// lets tests begin after setup is complete.
    /// </summary>
    Particles Make(Action<Particles> set)
    {
        var particles = page.Child("particles").Add<Particles>();
        particles.Rect.Size = default;
        set(particles);
        Host.Step();
        return particles;
    }

    /// <summary>
    /// Draws a picture of the current state and counts pixels with a strong red channel, which
    /// includes white ones.
    /// </summary>
    int Lit()
    {
        using var shot = Host.Platform.Shot();
        using var pixels = SKBitmap.FromImage(shot);
        return pixels.Pixels.Count(p => p.Red > 128);
    }

    /// <summary>
    /// Counts its own paint calls, which reveals a redraw that would leave the picture unchanged.
    /// </summary>
    sealed class Counting : Graphic
    {
        public int Times { get; private set; }

        protected override void Paint(SKCanvas canvas, SKSize size, float alpha) => Times++;
    }

    [Fact]
    public void A_burst_ends_without_stale_pixels_and_does_not_redraw_distant_graphics()
    {
        var far = page.Child("far").Add<Counting>();
        far.Rect.Position = new Vector2(0, 800);
        var sparks = Make(p =>
        {
            p.Bursts = [new(0, 10)];
            p.Duration = 0.1f;
            p.Life = (0.3f, 0.5f);
            p.Speed = 400;
        });
        Assert.False(sparks.IsPlaying);
        sparks.Play();
        Host.Steps(2, 0.1f);
        Assert.InRange(Lit(), 1000, 2600);
        // Six frames of 0.1 seconds outlast the longest life of 0.5, so the system must have ended
        // and its pixels must be cleared.
        Host.Steps(4, 0.1f);
        Assert.Equal((false, 0), (sparks.IsPlaying, Lit()));
        // The sparks travel at most 400 * 0.5 = 200 units and stay far from 800, so the first
        // painting must remain the sole one.
        Assert.Equal(1, far.Times);
    }

    [Fact]
    public void Stop_lets_live_particles_finish_and_clear_removes_them_including_child_systems()
    {
        var rain = Make(p => (p.Rate, p.Loop, p.Life) = (20, true, 0.5f));
        // This child is not started by itself; playing the parent starts it too. Its particles
        // live 100 seconds, so they outlast the parent's.
        var inner = rain.Node.Child("inner").Add<Particles>();
        (inner.Rate, inner.Loop, inner.Life) = (20, true, 100);
        rain.Play();
        Host.Steps(30, 0.1f);
        rain.Stop();
        Assert.True(rain.IsPlaying);
        // The last rain particles need at most 0.5 seconds to finish, which are these five frames.
        Host.Steps(5, 0.1f);
        Assert.Equal((false, true), (rain.IsPlaying, inner.IsPlaying));
        rain.StopAndClear();
        Host.Step();
        Assert.Equal((false, 0), (inner.IsPlaying, Lit()));
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.1f)]
    [InlineData(0.25f)]
    public void Each_particle_reaches_its_target_once_and_on_time_at_any_frame_rate(float frame)
    {
        var target = page.Child("counter");
        target.Rect.Position = new Vector2(300, 600);
        var arrived = new List<float>();
        var prizes = Make(p =>
        {
            (p.Rate, p.Duration, p.Life, p.Speed) = (20, 0.3f, 0.55f, 500);
            p.Target = target;
            p.Arrived = () => arrived.Add(Time.Now);
        });
        prizes.Play();
        var began = Time.Now;
        while (prizes.IsPlaying)
            Host.Step(frame);

        Assert.Equal(6, arrived.Count);
        // Six particles leave within 0.3 seconds, one every 0.05. Particle 2 is due 0.65 seconds
        // after the start and may be noticed up to one frame later, so by 0.9 with frames of 0.25.
        for (var i = 0; i < 6; i++)
            Assert.InRange(arrived[i] - began, 0.55f + i * 0.05f - 0.001f, 0.55f + i * 0.05f + frame + 0.001f);
    }

    [Fact]
    public void The_particle_limit_holds_and_the_same_seed_gives_the_same_picture()
    {
        var storm = Make(p => (p.Rate, p.Loop, p.Life, p.MaxCount, p.Speed, p.PictureSize) = (10000, true, 100, 50, 200, new Vector2(4)));
        byte[] Picture()
        {
            storm.StopAndClear();
            // The seed must be set after clearing and before playing, so that both runs draw the
            // same random numbers.
            Chance.Seed = 7;
            storm.Play();
            Host.Steps(10, 0.1f);
            using var shot = Host.Platform.Shot();
            using var pixels = SKBitmap.FromImage(shot);
            return pixels.Bytes;
        }

        var first = Picture();
        // Fifty particles light at least one pixel and at most nine pixels each, although the rate
        // asks for far more of them.
        Assert.InRange(Lit(), 50, 50 * 9);
        Assert.Equal(first, Picture());
    }

    [Fact]
    public void Particles_with_their_own_order_play_on_activation_even_without_a_canvas()
    {
        // The copy is not a child of the page, so no canvas is above it; its own order must be
        // enough to get it drawn.
        var effect = Template.Of("effect", n => n.Add<Particles>(p =>
        {
            (p.PlaysAtStart, p.Order, p.Rate, p.Life) = (true, 5, 100, 10);
            p.Sprites = [new Plain(SKColors.White)];
        })).Copy();
        Host.Steps(3);
        Assert.NotEqual(0, Lit());
        effect.SetActive(false);
        Host.Step();
        Assert.Equal(0, Lit());
        // Activation must start the system again without a call to Play.
        effect.SetActive(true);
        Host.Step();
        Assert.NotEqual(0, Lit());
    }
}
