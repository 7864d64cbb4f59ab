/*
 * Follows a configuration version from its announcement through download and storage to its use in
 * texts and settings. Prepare writes a version folder for the fake server, Switch changes what
 * that server announces or breaks, and Update runs one check to its end. The shipped version is
 * 999, with "Play" as the text and "24 h" as the setting, so the tests read the text, the sheet
 * value and the version number together to see that they change as one. A version has to be
 * prepared before a check can fetch it.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Connection;
using Gridora.Tests.Player;
using Varnu.Lobby;

namespace Gridora.Tests.Config;

public class ConfigurationUpdateTest : OnlineTest
{
    /// <summary>
    /// Puts messages of all three levels into one list, so that their order across levels is kept.
    /// </summary>
    sealed class RecordingLog : List<string>, ILogProvider
    {
        public void Info(string message) => Add(message);

        public void Warning(string message) => Add(message);

        public void Error(string message) => Add(message);
    }

    const string Play = "menu_play";

    /// <summary>
    /// Looks the value up anew on each access, so an assertion sees the setting of the version in
    /// use at that moment.
    /// </summary>
    static string Sheet => ConfigurationManager.Handler<GenericsReader>().GetString("transferApprovalTimer");

    /// <summary>Writes a version of the shipped configuration in which one text and one setting are changed.</summary>
    void Prepare(int version, string word)
    {
        // The folder name is the plain version number, such as 1005, and the same number is given
        // to the server in Switch.
        var folder = Directory.CreateDirectory(Path.Combine(Configuration, version.ToString())).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(Files.Shipped, "configuration")))
        {
            // "Play" is matched with its quotes, so longer texts that contain the word stay as
            // they are, while "24 h" is replaced wherever it stands. The same word thus appears in
            // a text file and in a settings sheet.
            var text = File.ReadAllText(file).Replace("\"Play\"", $"\"{word}\"").Replace("24 h", word);
            File.WriteAllText(Path.Combine(folder, Path.GetFileName(file)), text);
        }
    }

    /// <summary>
    /// Waits for both the connection and the settings, since the tests go on to use announcements
    /// and configuration values.
    /// </summary>
    void Start()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline && Settings.IsReady);
    }

    /// <summary>
    /// Returns only when the settings are ready again, so callers can assert the outcome directly.
    /// </summary>
    void Update()
    {
        Settings.CheckForUpdates();
        Host.RunReal(() => Settings.IsReady);
    }

    [Fact]
    public void An_announced_version_is_applied_at_the_next_check_and_survives_a_restart()
    {
        Start();
        var announced = 0;
        Settings.OnConfigurationUpdateMessageReceived += () => announced++;
        Prepare(1005, "Kick off");
        Switch("version?version=1005");
        Host.RunReal(() => announced == 1);
        // The announcement alone changes nothing: the shipped values stay in use until the next
        // check.
        Assert.Equal(("Play", "24 h", 999), (Texts.GetLocalizedText(Play), Sheet, Settings.GetLocalVersion()));
        Update();
        Assert.Equal(("Kick off", "Kick off", 1005), (Texts.GetLocalizedText(Play), Sheet, Settings.GetLocalVersion()));

        // With the server stopped and no identity used, the new values after the restart can only
        // come from what was stored locally.
        StopServer();
        Restart();
        Begin(IdSource.None);
        Host.RunUntil(() => Settings.IsReady);
        Assert.Equal(("Kick off", "Kick off"), (Texts.GetLocalizedText(Play), Sheet));
    }

    [Fact]
    public void A_version_that_comes_with_the_session_is_fetched_at_once()
    {
        Prepare(1005, "Kick off");
        // Replaces the prepared English file to show that a JSON number is accepted as a text: 5
        // is read back as "5".
        File.WriteAllText(Path.Combine(Configuration, "1005", "en_text.json"), """{"menu_play":"Kick off","number":5}""");
        StartServer();
        // The version is set before the session begins, so no explicit check is needed to fetch
        // it.
        Switch("version?version=1005");
        Begin();
        Host.RunReal(() => Settings.IsReady && Settings.GetLocalVersion() == 1005);
        Assert.Equal(("Kick off", "5"), (Texts.GetLocalizedText(Play), Texts.GetLocalizedText("number")));
    }

    [Fact]
    public void The_download_logs_and_stores_its_version_through_its_providers()
    {
        Start();
        var downloads = Managers.Get<ConfigurationDownloadManager>()!;
        var log = new RecordingLog();
        (downloads.logProvider, downloads.persistenceProvider) = (log, new AsyncPersistenceProvider());
        Prepare(1005, "Kick off");
        Update();
        // From here on the client knows of version 1005, but the broken file makes the next
        // download fail.
        FakeServer.Send<ConfigurationInfoMessage>(new() { ConfigurationInfo = new() { Version = 1005 } });
        Switch("break?file=ja_text.json");
        Update();
        Switch("mend");
        Update();
        Update();

        // The four checks give four lines. The first finds 999 on both sides. The second sees 1005
        // but fails on the broken file, so the third still has local 0 and downloads again. The
        // fourth finds 1005 stored locally and has nothing to do.
        const string Remote = "REMOTE: client: 999 remote: 1005 local: 0";
        Assert.Equal(
            ["LOCAL: client: 999 remote: 999", Remote, Remote, "NONE: client: 999 remote: 1005 local: 1005"],
            log.Where(line => line.Contains("client: ")));
        Assert.EndsWith("ja_text.json", Assert.Single(log, line => line.StartsWith("Error in download: ")));
        // The version is stored through the provider given above, so it is found as a shared value
        // and not under the plain key.
        Assert.Equal((1005, false), (PlayerPrefWrapper.GetSharedInt("ConfigVersion"), Preferences.Has("ConfigVersion")));
    }

    [Fact]
    public void The_sessions_AB_test_assignments_select_a_settings_variant()
    {
        Begin(IdSource.None);
        Host.RunUntil(() => Settings.IsReady);
        // The cell has a default and a variant called "short" for the test "timer". It is parsed
        // with the settings' own group table, the one that a session's assignments have to reach.
        ConfigurationManager.Handler<GenericsReader>().OnConfigFileParsed(SpreadsheetFileParser.Read(
            """{"gameConfig":{"generalConfig":[{"k":"transferApprovalTimer","v":{"name":"timer","default":"24 h","short":"1 h"}}]}}""",
            Settings.ConfigurationAbTests)!);
        var raised = 0;
        GR_ABTestsReader.OnABTestsReceived += () => raised++;
        var login = new LoginSuccess { Guest = new() };
        FakeServer.Send<CreateSessionMessage>(new() { CreateSessionResponse = new() { LoginSuccess = login } });
        // A session without assignments raises no event and leaves the default in place.
        Assert.Equal(("24 h", 0), (Sheet, raised));
        // The same login object is sent again with one assignment, so the changed value is due to
        // that assignment alone.
        login.AbTestAssignments.Add(new ABTestAssignment { TestId = "timer", GroupId = "short" });
        FakeServer.Send<CreateSessionMessage>(new() { CreateSessionResponse = new() { LoginSuccess = login } });
        Assert.Equal(("1 h", 1), (Sheet, raised));
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("cut")]
    [InlineData("error page")]
    public void One_bad_file_leaves_the_current_version_in_use(string fault)
    {
        Start();
        Prepare(1005, "Kick off");
        Switch("version?version=1005");
        // The announcement arrives at an unknown moment, and a check made before it finds nothing
        // new. The check is therefore repeated until 1005 is in use.
        Host.RunReal(() =>
        {
            Update();
            return Settings.GetLocalVersion() == 1005;
        });

        Prepare(1006, "Go");
        var announced = false;
        Settings.OnConfigurationUpdateMessageReceived += () => announced = true;
        Switch("version?version=1006");
        // The fault must be in place before the check but after the announcement, or the check
        // below might not ask for 1006 at all.
        Host.RunReal(() => announced);
        var file = Path.Combine(Configuration, "1006", "ja_text.json");
        // A missing file is simulated by the server. The other faults are written to disk: the
        // first 500 characters of the JSON, or a page that is no JSON.
        if (fault == "missing")
            Switch("break?file=ja_text.json");
        else
            File.WriteAllText(file, fault == "cut" ? File.ReadAllText(file)[..500] : "<html>Come back later</html>");
        Update();
        // The other files of 1006 are intact, yet none of their values may show: a version is
        // taken as a whole or not at all.
        Assert.Equal(("Kick off", "Kick off", 1005), (Texts.GetLocalizedText(Play), Sheet, Settings.GetLocalVersion()));

        Switch("mend");
        // Mending ends the server's fault, and writing the version again replaces a cut or foreign
        // file.
        Prepare(1006, "Go");
        Update();
        Assert.Equal(("Go", "Go", 1006), (Texts.GetLocalizedText(Play), Sheet, Settings.GetLocalVersion()));
    }

    [Fact]
    public void Corrupt_cached_files_fall_back_to_the_shipped_ones()
    {
        Prepare(1005, "Kick off");
        StartServer();
        Switch("version?version=1005");
        Begin();
        Host.RunReal(() => Settings.IsReady && Settings.GetLocalVersion() == 1005);
        StopServer();
        Restart();
        // The file is damaged between the restart and Begin, so the next start is the first to
        // read it.
        File.WriteAllText(Path.Combine(Files.Data, "Configurations", "1005", "en_text.json"), "{\"menu_play\":\"Ki");
        Begin(IdSource.None);
        Host.RunUntil(() => Settings.IsReady);
        // Only the English texts are damaged, but the sheet value and the version number go back
        // to the shipped ones as well.
        Assert.Equal(("Play", "24 h", 999), (Texts.GetLocalizedText(Play), Sheet, Settings.GetLocalVersion()));
    }
}
