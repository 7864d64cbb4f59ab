/*
 * Checks how labels, word forms and dates follow the current language. Label builds a text node
 * with a localised component, the tests change the language through Texts, and the labels are then
 * read back without being touched. Shipped texts such as menu_play supply the expected words. Most
 * label changes show at once, but a replacement added later waits for the next Localize or
 * language change.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Tests.Connection;
using SkiaSharp;

namespace Gridora.Tests.Config;

public class LanguageTest : OnlineTest
{
    static LocalizedRichText Label(string? id, Action<LocalizedRichText>? set = null)
    {
        // The id, the placeholder sign and the caller's own changes are all set within the
        // callback of Add.
        var node = Node.Make("label");
        node.Add<Gridora.Engine.Text>();
        return node.Add<LocalizedRichText>(label =>
        {
            label.localizationId = id;
            label.genericReplacementValue = "$";
            set?.Invoke(label);
        });
    }

    [Fact]
    public void The_language_changes_to_Arabic_and_back_without_a_restart_and_is_saved()
    {
        Begin(IdSource.None);
        Host.RunReal(() => Settings.IsReady && PlayerPrefWrapper.IsInitialized);
        var label = Label("menu_play");
        // This label has no id of its own and gets its text from a second component on the same
        // node.
        var offer = Label("").Node.Add<LocalizedRichTextComponent>(o => (o.baseTag, o.runWhenEnabled) = ("menu_play", true));
        var name = Label("menu_play");
        Host.Step();
        // A text set by hand replaces the localised one and must outlast the language changes
        // below.
        name.Text = "Sam";
        Assert.Equal(["en", "de", "es", "fr", "ja", "ar"], Texts.GetAvailableLanguageData().Select(l => l.ID));

        Texts.ChangeLanguage("ar");
        Assert.Equal(("العب", "العب", "Sam", "ar"), (label.Text, offer.Get<LocalizedRichText>()!.Text, name.Text, Fonts.Language));
        // The system tag goes back to the device's language, which is English here.
        Texts.ChangeLanguage(LocalizationManager.SystemLanguageTag);
        Assert.Equal("Play", label.Text);
        Texts.ChangeLanguage("ar");
        // Nothing sets the language after the restart, so Arabic can only come from the saved
        // choice.
        Restart();
        Begin(IdSource.None);
        Host.RunReal(() => Settings.IsReady && PlayerPrefWrapper.IsInitialized);
        Assert.Equal("العب", Texts.GetLocalizedText("menu_play"));
    }

    /// <summary>
    /// A regional id without texts of its own keeps its id and uses those of its base language, so
    /// de_AT shows "Spielen". An id that matches nothing, even one shaped like a path, becomes en.
    /// </summary>
    [Theory]
    [InlineData("de_AT", "de_AT", "Spielen")]
    [InlineData("xx", "en", "Play")]
    [InlineData("../en", "en", "Play")]
    public void A_language_without_texts_falls_back_to_one_that_has_them(string wanted, string got, string text)
    {
        Begin(IdSource.None);
        Texts.ChangeLanguage(wanted);
        Assert.Equal((got, text), (Texts.GetCurrentLanguageId(), Texts.GetLocalizedText("menu_play")));
    }

    [Fact]
    public void Placeholders_are_filled_in_order_and_again_after_a_language_change()
    {
        Begin(IdSource.None);
        // The English text has one placeholder, which "3 x" fills to give "3 x d ago"; the suffix
        // is added last.
        var label = Label("timestamp_days", l => l.suffix = new LocalizationText("!"));
        label.GenericTextReplacement("3 x");
        // The x comes from the first replacement, so this one has to run after it. It has no
        // effect until Localize, which then gives "3 No d ago!".
        label.AddReplacementConfiguration("x", "menu_no", isLocaleId: true);
        Assert.Equal("3 x d ago!", label.Text);
        label.Localize();
        Assert.Equal("3 No d ago!", label.Text);
        Texts.ChangeLanguage("de");
        // The replacement is stored as a text id, so it is translated too and "No" becomes "Nein".
        Assert.Equal("vor 3 Nein T.!", label.Text);
        label.SetLocalizationId("menu_yes");
        Assert.Equal("Ja!", label.Text);
        label.SetLocalizationId("no such text");
        // An id without a text is shown as it stands, with the suffix. Once
        // emptyIfMissingLocalization is set, the suffix disappears as well.
        Assert.Equal("no such text!", label.Text);
        label.emptyIfMissingLocalization = true;
        label.Localize();
        Assert.Equal("", label.Text);
    }

    /// <summary>The forms are those of one, two, a few, many and whole hundreds in Arabic.</summary>
    [Theory]
    [InlineData("en", "{ordinal $|st|nd|rd|th}", "th st nd rd th th th th st th th")]
    [InlineData("fr", "{ordinal $|er|e}", "e er e e e e e e e e e")]
    [InlineData("es", "{ordinal $|.er|.º}", ".º .er .º .er .º .º .º .er .er .º .º")]
    [InlineData("en", "{plural $|day|days}", "days day days days days days days days days days days")]
    [InlineData("fr", "{plural $|jour|jours}", "jour jour jours jours jours jours jours jours jours jours jours")]
    [InlineData("ja", "{plural $|a}", "a a a a a a a a a a a")]
    [InlineData("ar", "{plural $|1|2|few|many|100}", "100 1 2 few few many many many many 100 many")]
    public void A_word_takes_the_form_that_its_number_requires(string language, string text, string expected)
    {
        // The expected words stand in the order of these numbers. The last has a grouping comma
        // and must be read as 1111: English then gives "th", where 1 alone would give "st".
        string[] numbers = ["0", "1", "2", "3", "4", "11", "12", "13", "21", "100", "1,111"];
        Assert.Equal(expected, string.Join(' ', numbers.Select(number => WordForms.Choose(text.Replace("$", number), language))));
    }

    [Theory]
    [InlineData("win [gold] now", "win <sprite name=coin><color=#FF0000>GOLD</color> now")]
    [InlineData("win ]gold[ now", "win ]gold[ now")]
    public void A_word_in_brackets_can_be_highlighted(string text, string expected)
    {
        Begin(IdSource.None);
        // The text itself is passed as the id. It has no entry, so it is shown as it stands and
        // the brackets can be tested without a shipped text. Only an opening bracket followed by a
        // closing one counts.
        var label = Label(text);
        label.KeywordHighlight(SKColors.Red, sprite: "coin");
        label.Localize();
        Assert.Equal(expected, label.Text);
    }

    /// <summary>
    /// Calendar days decide, not hours. With the clock at 0:10, the date one day back is only 20
    /// minutes ago and is still "Yesterday", while the one a day ahead is over 47 hours away and is
    /// still "Tomorrow".
    /// </summary>
    [Theory]
    [InlineData(0, false, "Today")]
    [InlineData(0, true, "Live")]
    [InlineData(-1, false, "Yesterday")]
    [InlineData(1, false, "Tomorrow")]
    [InlineData(2, false, "7 Mar")]
    public void Dates_within_a_day_of_today_are_shown_as_words(int days, bool isLive, string expected)
    {
        Begin(IdSource.None);
        Managers.Get<SystemTimeManager>()!.UseCustomTime(new DateTime(2026, 3, 5, 0, 10, 0));
        var date = Label(null).Node.Add<LocalizedShortDate>();
        date.SetDate(new DateTime(2026, 3, 5, 23, 50, 0).AddDays(days), isLive);
        Assert.Equal(expected, date.LocalizedRichTextComponent.Text);
    }

    [Fact]
    public void A_written_date_follows_a_language_that_is_parsed_in_the_background()
    {
        Begin(IdSource.None);
        Host.RunReal(() => Settings.IsReady && PlayerPrefWrapper.IsInitialized);
        var date = Label(null).Node.Add<LocalizedShortDate>();
        date.SetDate(new DateTime(2020, 12, 26));
        Texts.multiThreadParsing = true;
        // French is requested and at once replaced by German. The later choice has to win,
        // whichever parse ends first.
        Texts.ChangeLanguage("fr");
        Texts.ChangeLanguage("de");
        Host.RunReal(() => Texts.GetCurrentLanguageId() == "de");
        // The date was set before the language changed, so the label must write it again by
        // itself.
        Assert.StartsWith("26 Dez", date.LocalizedRichTextComponent.Text);
    }
}
