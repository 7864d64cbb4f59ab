/*
 * Checks the platform that runs without a window: its time, its picture and its filter for links.
 * The tests act on the platform directly and read the effects back from its properties, its event
 * queue or a screenshot. xUnit creates the class anew for each case, so no clock, size or opened
 * link carries over.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Platform;

public sealed class HeadlessPlatformTest : IDisposable
{
    readonly HeadlessPlatform platform = new(40, 60);

    public void Dispose() => platform.Dispose();

    [Fact]
    public void Its_clocks_advance_only_manually()
    {
        var mixer = new Mixer(platform.Audio);
        // At 48,000 samples a second, 24,000 samples last 0.5 seconds: the voice still plays at
        // 0.49 and has ended after 0.01 more.
        var voice = new Voice { Clip = new SoundClip("half a second", new float[24_000]) };
        mixer.Play(voice);
        var noon = platform.WallClock;

        platform.Advance(0.49);
        platform.WaitForFrame(false);
        Assert.Equal((0.49, true), (platform.RealSeconds, voice.IsPlaying));
        platform.Advance(0.01);
        Assert.Equal((noon.AddSeconds(0.5), false), (platform.WallClock, voice.IsPlaying));
    }

    [Fact]
    public void Resizing_clears_the_picture_and_raises_one_event()
    {
        platform.BeginPicture().Clear(SKColors.Red);
        platform.EndPicture();
        platform.Resize(30, 50);
        var events = new List<InputEvent>();
        platform.Poll(events);
        // Poll adds to the list, so a second call would show an event that was raised twice.
        platform.Poll(events);

        Assert.Equal([new InputEvent.Resized()], events);
        using var shot = platform.Shot();
        using var pixels = SKBitmap.FromImage(shot);
        Assert.Equal((30, 50, SKColors.Black), (pixels.Width, pixels.Height, pixels.GetPixel(0, 0)));
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("http://127.0.0.1:8080/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/usr/bin/env", false)]
    [InlineData("example.org", false)]
    public void Only_web_addresses_are_opened(string address, bool opens)
    {
        Assert.Equal(opens, platform.OpenUrl(new Uri(address, UriKind.RelativeOrAbsolute)));
        Assert.Equal(opens ? 1 : 0, platform.Opened.Count);
    }
}
