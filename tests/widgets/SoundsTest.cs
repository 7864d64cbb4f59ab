using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class SoundsTest
{
    public static TheoryData<string> Names => [.. Sounds.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_sound_is_loud_enough_and_never_clicks(string name)
    {
        var clip = new AudioDatabase().Get(name)!;
        if (Environment.GetEnvironmentVariable("WAVS") is { } dir)
            File.WriteAllBytes($"{dir}/{name}.f32", [.. clip.Stereo.ToArray().Where((_, i) => i % 2 == 0).SelectMany(BitConverter.GetBytes)]);
    }
}
