using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Start;
using Gridora.Ui;
using Regex = System.Text.RegularExpressions.Regex;

namespace Gridora.Tests.Ui;

/// <summary>Opens every screen of the game. Content that a screen needs but that is missing would otherwise just be invisible.</summary>
public class ScreensTest : UiTest
{
    public static TheoryData<string> Samples => [.. ScreenSamples.All.Select(sample => sample.Name)];

    [Fact]
    public void Every_screen_has_a_sample()
    {
        Assert.NotEmpty(ScreenSamples.PagesAndPopups);
        Assert.Equal([], ScreenSamples.PagesAndPopups.Except(ScreenSamples.All.Select(sample => sample.Screen)));
    }

    [Theory, MemberData(nameof(Samples))]
    public void A_screen_has_all_its_content_and_its_texts_fit(string name)
    {
        var sample = ScreenSamples.All.First(sample => sample.Name == name);
        Pictures.Show(Host, sample);
        if (sample.Screen is { } screen)
            Assert.Contains(World.FindAll<UIObject>(), open => open.GetType() == screen && open.IsActive);
        // If the change is intended, `./test texts` stores it.
        Assert.Equal(ScreenTexts.Of(sample), ScreenTexts.Read(sample));
        var texts = Managers.Get<LocalizationManager>()!;
        var shown = World.FindAll<LocalizedRichText>().ConvertAll(text => text.localizationId).FindAll(id => !string.IsNullOrEmpty(id));
        Assert.NotEmpty(shown);
        Assert.Equal([], shown.Where(id => !texts.TryGetLocalizedText(id, out _)));
        Assert.Equal([], World.FindAll<UIPopup>().ConvertAll(popup => popup.soundName).Except([.. Features.SoundRecipes.Keys, ""]));
        // An image that is still waiting for its sprite must be transparent.
        Assert.Equal([], World.FindAll<Image>().Where(image => image is { Enabled: true, Sprite: null } && image.Node.Above<Group>() is not { Alpha: 0 })
            .Select(image => image.Node.Path));

        // Switching the language of the open screen is much cheaper than opening it six times.
        var faults = texts.GetAvailableLanguageData().Select(language => language.ID).ToList().SelectMany(UnreadableTexts).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>The texts that are cut, or that show a text id, in a language.</summary>
    List<string> UnreadableTexts(string language)
    {
        Managers.Get<LocalizationManager>()!.ChangeLanguage(language);
        Host.Step();
        return World.FindAll<Gridora.Engine.Text>()
            .FindAll(text => text.IsOn && (text.Layout.IsCut || Regex.IsMatch(RichText.Parse(text.Content).Text, "^[a-z]+(_[a-z0-9]+)+$")))
            .ConvertAll(text => $"{language}: \"{text.Content}\" in {text.Node.Path}");
    }
}
