using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Opens every screen of the game. Content that a screen needs but that is missing would otherwise just be invisible.</summary>
public class ScreensTest : UiTest
{
    public static TheoryData<string> Samples => [.. ScreenSamples.All.Select(sample => sample.Name)];

    [Fact]
    public void Every_screen_has_a_sample()
    {
        var own = typeof(UIMainPage).Assembly;
        var sampled = ScreenSamples.All.Select(sample => sample.Name).ToList();
        Assert.Equal([], UIFactory.Screens.Where(screen => screen.Assembly == own && !screen.IsSubclassOf(typeof(UISharedObject))
            && !sampled.Exists(name => name.StartsWith(screen.Name, StringComparison.Ordinal))).Select(screen => screen.Name));
    }

    [Theory, MemberData(nameof(Samples))]
    public void A_screen_uses_no_missing_content(string name)
    {
        Pictures.Show(Host, ScreenSamples.All.First(sample => sample.Name == name));
        var texts = Managers.Get<LocalizationManager>()!;
        var shown = World.FindAll<LocalizedRichText>().ConvertAll(text => text.localizationId).FindAll(id => !string.IsNullOrEmpty(id));
        Assert.NotEmpty(shown);
        Assert.Equal([], shown.Where(id => !texts.TryGetLocalizedText(id, out _)));
        Assert.Equal([], World.FindAll<UIPopup>().ConvertAll(popup => popup.soundName).Except([.. Features.SoundRecipes.Keys, ""]));
        // An image that is still waiting for its sprite must be transparent.
        Assert.Equal([], World.FindAll<Image>().Where(image => image is { Enabled: true, Sprite: null } && image.Node.Above<Group>() is not { Alpha: 0 })
            .Select(image => image.Node.Path));
    }
}
