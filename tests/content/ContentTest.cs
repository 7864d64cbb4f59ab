/*
 * Checks the shipped configuration and language files against the code and against each other. The
 * static fields load the files once, as maps by language and by sheet, and Rows gives a sheet's
 * rows as maps from column to value. Names used in code come from NamesInCode, which reads the
 * compiled assembly, and the sheets and columns that readers use come from RecordingFileParser,
 * which notes them while the real readers run. Most checks collect the offending names and compare
 * them with an empty list, so that a failure shows them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Start;
using Gridora.Tests.Core;

namespace Gridora.Tests.Content;

/// <summary>
/// Missing content raises no error in the game: the text, setting or picture is simply absent. These tests therefore look up every
/// name that the code, or the content itself, refers to.
/// </summary>
public class ContentTest : CoreTest
{
    static readonly string folder = Path.Combine(Files.Shipped, "configuration");

    /// <summary>
    /// The language is the part of the file name before the first underscore, so en_text.json is
    /// stored under "en", the language that the other checks use as their reference.
    /// </summary>
    static readonly Dictionary<string, Dictionary<string, object?>> languages = Directory.GetFiles(folder, "*_text.json")
        .ToDictionary(file => Path.GetFileName(file).Split('_')[0], file => Json.DeserializeMap(File.ReadAllText(file))!);

    static readonly Dictionary<string, object?> sheets = (Dictionary<string, object?>)Json.DeserializeMap(
        File.ReadAllText(Path.Combine(folder, ConfigurationDownloadManager.ConfigurationFile)))!["gameConfig"]!;

    /// <summary>Columns that contain text ids.</summary>
    static readonly (string Sheet, string[] Columns)[] textColumns =
    [
        ("languageConfig", ["languageName"]),
        ("leaguesInfo", ["league_title_id", "league_text_id", "league_main_description", "league_info_descriptions"]),
        ("leagueDaysInfo", ["league_day_text_id"]),
        ("narrationNamePlaceholders", ["passing_play", "running_play", "field_goal"]),
        ("actionOutcomes", ["outcome_text_id", "outcome_description_id"]),
        ("whatsNew", ["title", "description", "actionText"]),
        ("articles", ["title", "message"]),
        ("seasonTracks", ["nameId"]),
        ("facebook_login_rewards", ["translation_id"]),
        ("purchasesExtraProducts", ["nameId"]),
    ];

    /// <summary>Columns that a sheet may omit. The empty name represents the sheet itself.</summary>
    static readonly string[] optional = ["", "minClientVersion", "maxClientVersion"];

    /// <summary>
    /// An unknown sheet throws, so a misspelt name in these tests fails instead of yielding no
    /// rows.
    /// </summary>
    static IEnumerable<Dictionary<string, object?>> Rows(string sheet) => ((List<object?>)sheets[sheet]!).Cast<Dictionary<string, object?>>();

    [Fact]
    public void Every_name_in_the_code_is_in_the_content()
    {
        // A setting is a row with its name in column "k", in whichever sheet. Rows without that
        // column add a null, which matches no name.
        var settings = sheets.Keys.SelectMany(Rows).Select(row => row.GetValueOrDefault("k") as string).ToHashSet();
        var names = NamesInCode.In(typeof(LocalizedRichText).Assembly).ToList();
        // The comparisons further down would also pass if the search found nothing. These known
        // names prove that it still finds texts, settings and sounds.
        Assert.Contains(names, n => n is (NamesAttribute.Text, "match_live", _));
        Assert.Contains(names, n => n is (NamesAttribute.Text, "calendary_month_12", _));
        Assert.Contains(names, n => n is (NamesAttribute.Text, "timestamp_days", _));
        Assert.Contains(names, n => n is (NamesAttribute.Setting, "serverStatusUrl", _));
        // An empty string is accepted as "no text", and likewise as "no sound" below. Settings
        // have no such exception.
        Assert.Equal([], names.Where(n => n is { Kind: NamesAttribute.Text, Name: not "" } && !languages["en"].ContainsKey(n.Name)));
        Assert.Equal([], names.Where(n => n.Kind == NamesAttribute.Setting && !settings.Contains(n.Name)));
        Assert.Contains(names, n => n is (NamesAttribute.Sound, "sfx_button", _));
        Assert.Equal([], names.Where(n => n is (NamesAttribute.Sound, not "", _) && !Features.SoundRecipes.ContainsKey(n.Name)));
    }

    [Fact]
    public void Every_text_in_the_sheets_is_in_the_languages()
    {
        // A cell may hold one id or a list of ids. A string is not a sequence of objects, so the
        // cast gives null for it and the id is wrapped in a list of one. A column missing from a
        // row throws.
        foreach (var (sheet, columns) in textColumns)
            foreach (var id in Rows(sheet).SelectMany(row => columns.SelectMany(column => row[column] as IEnumerable<object?> ?? [row[column]])))
                Assert.True(languages["en"].ContainsKey((string)id!), $"{sheet}: {id}");
    }

    /// <summary>A placeholder missing from a translation drops a number or a name from the screen.</summary>
    [Fact]
    public void Every_language_has_every_text_with_the_same_placeholders()
    {
        // Works in both directions: a language file without a row in languageConfig fails, and so
        // does a row without a file.
        Assert.Equal(languages.Keys.Order(), Rows("languageConfig").Select(row => (string)row["id"]!).Order());
        foreach (var (language, texts) in languages)
        {
            Assert.Equal(languages["en"].Keys.Order(), texts.Keys.Order());
            foreach (var (id, stored) in texts)
            {
                Assert.True(stored is string { Length: > 0 }, $"{language}: {id}");
                // Word forms are resolved first, by the rules of the text's own language, so that
                // the placeholders compared are those of one chosen form. Placeholders sorts what
                // it finds: "$ of [Level]" and "[Level]: $" count as equal, but a placeholder used
                // twice in one language and once in another does not.
                var text = WordForms.Choose((string)stored!, language);
                // The game shows a misspelt choice of word forms as it stands.
                Assert.DoesNotMatch("[{}]", text);
                // In a card's explanation the brackets mark a translated keyword.
                if (id.StartsWith("training_tutorial_balloon_slot_"))
                    Assert.Matches(@"\[.+\]", text);
                else
                    Assert.Equal(Placeholders(WordForms.Choose((string)languages["en"][id]!, "en")), Placeholders(text));
            }
        }
    }

    /// <summary>Other words in brackets are highlighted.</summary>
    static string Placeholders(string text) => string.Join(' ', Regex.Matches(text, @"[$@£&]|\[(Account|Date|Days|Duration|Id|Level|Time)\]").Select(m => m.Value).Order());

    /// <summary>
    /// The readers are found by reflection, so a new one is covered without a change here. Each is
    /// fetched through ConfigurationManager.Handler and given the recording parser, and its
    /// requests are then looked up in the sheets.
    /// </summary>
    [Fact]
    public void Every_sheet_and_column_that_a_reader_uses_exists()
    {
        Make<GR_VersionManager>();
        var file = new RecordingFileParser();
        // An interface counts as abstract, so the last condition also removes IConfigurationReader
        // itself.
        var readers = typeof(IConfigurationReader).Assembly.GetTypes().Where(t => t.IsAssignableTo(typeof(IConfigurationReader)) && !t.IsAbstract);
        foreach (var type in readers)
        {
            // A reader that is not registered never receives a file in the game.
            var reader = typeof(ConfigurationManager).GetMethod(nameof(ConfigurationManager.Handler))!.MakeGenericMethod(type).Invoke(null, null);
            ((IConfigurationReader)reader!).OnConfigFileParsed(file);
        }

        // Without any recorded request the next two checks would prove nothing.
        Assert.NotEmpty(file.Asked);
        Assert.Equal([], file.Asked.Where(a => !sheets.ContainsKey(a.Sheet)));
        // One row with the column is enough, as rows may leave out cells. The sheets must be
        // checked before this, because Rows throws on a missing one.
        Assert.Equal([], file.Asked.Where(a => !optional.Contains(a.Column) && !Rows(a.Sheet).Any(r => r.ContainsKey(a.Column))));
    }

    /// <summary>Compared with the same goods at the prices of the shop's smallest purchases.</summary>
    [Fact]
    public void Packs_save_about_as_much_as_their_discount_claims()
    {
        var purchases = Rows("purchasesList").ToDictionary(row => (string)row["id"]!);
        static double Number(Dictionary<string, object?> row, string column) => Convert.ToDouble(row[column], CultureInfo.InvariantCulture);
        // The price of a single unit, in the currency in which that purchase is paid.
        double Each(string purchase) => Number(purchases[purchase], "price") / Number(purchases[purchase], "amount");
        foreach (var goods in Rows("purchasesExtraProducts"))
        {
            var pack = purchases[(string)goods["id"]!];
            if (pack["freePercentage"] is "none")
                continue;
            // The formula below takes the first product as energy and the second as gold, so other
            // bundles must fail here instead of giving a meaningless value.
            Assert.Equal(("energy", "hard_currency"), (goods["bundleProductID1"], goods["bundleProductID2"]));
            // Energy is converted to gold and all the gold to money. With invented prices of 2
            // gold per energy and 0.01 per gold, 50 energy and 100 gold are worth (50 × 2 + 100) ×
            // 0.01 = 2. A pack at 1.50 then saves 25 percent, which allows a claim from 20 to 30.
            var value = (Number(goods, "bundleProductAmount1") * Each("energy_small") + Number(goods, "bundleProductAmount2")) * Each("gold_small");
            Assert.InRange(100 - 100 * Number(pack, "price") / value, Number(pack, "freePercentage") - 5, Number(pack, "freePercentage") + 5);
        }
    }

    /// <summary>The screens announce these numbers, but the server reads only the promotions.</summary>
    [Fact]
    public void The_relegations_and_the_size_of_a_division_match_the_server()
    {
        var divisions = Rows("divisionsConfig").ToList();
        // Pairs neighbouring rows: with divisions A, B and C, the relegation of A must equal the
        // promotion of B, and that of B the promotion of C. The order of the rows therefore
        // matters. The promotion of the first and the relegation of the last are not compared.
        Assert.Equal(divisions.Skip(1).Select(row => row["promotion_requirement"]), divisions.SkipLast(1).Select(row => row["relegation_requirement"]));
        // Single also fails if the setting is missing or appears twice.
        var size = Rows("generalConfig").Single(row => row["k"] is "maxTeamsPerDivision")["v"];
        Assert.Equal(Gridora.Server.Leagues.Size, Convert.ToInt32(size, CultureInfo.InvariantCulture));
    }

    /// <summary>Reminders have no pictures on the desktop, so only their sheet may be empty.</summary>
    [Fact]
    public void No_sheet_is_empty() => Assert.Equal([], sheets.Keys.Where(sheet => sheet != "notificationsAttachments" && !Rows(sheet).Any()));

    /// <summary>
    /// The icon column holds the file name without its extension.
    /// </summary>
    [Fact]
    public void Every_language_has_its_flag() =>
        Assert.All(Rows("languageConfig"), row => Assert.True(File.Exists(Path.Combine(Files.Shipped, "flags", row["languageIcon"] + ".svg"))));
}
