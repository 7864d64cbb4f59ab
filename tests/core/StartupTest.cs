/*
 * Drives StartupFlowManager and Preloader through login, connection, disconnect and the change to
 * the main scene. Build assembles a preloader scene from fakes, and these append each call to the
 * static list `seen`. Tests change the fakes' state, advance frames with Host.Step or Host.Steps,
 * and compare what was logged. Begin must run before a test uses `driver`, `connection` or
 * `texts`, because those fields are filled only when the scene is built.
 */
using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;
using static Varnu.Lobby.Disconnect.Types;

namespace Gridora.Tests.Core;

/// <summary>Tests start-up with fakes for the login, the connection and the screens, which record the calls they receive.</summary>
public class StartupTest : CoreTest
{
    static readonly List<string> seen = [];

    public StartupTest() => seen.Clear();

    sealed class Leagues : BaseManager, ILeagues
    {
        public Action? OnLeaguesReady { get; set; }
    }

    sealed class Texts : BaseManager, ITexts
    {
        public string? Language;

        public string? GetCurrentLanguageId() => Language;

        public string GetLocalizedText(string id) => $"text of {id}";
    }

    sealed class LoginEvents : BaseManager, ILoginFlowEvents
    {
        /// <summary>
        /// Starts out null, so a request to show the waiting screen leaves no entry in `seen`.
        /// </summary>
        public Action? ShowWaitForConnectionUI { get; set; }

        public Action? DismissWaitForConnectionUI { get; set; } = () => seen.Add("dismiss waiting");

        public Action? ResolveFlow { get; set; } = () => seen.Add("resolved");

        /// <summary>
        /// Logs the message itself, which is how "text of generic_login_failed" from the Texts fake
        /// ends up in the expected steps.
        /// </summary>
        public Action<string>? ShowConnectionErrorUI { get; set; } = seen.Add;

        /// <summary>
        /// The disconnect test advances 5 x 0.25 = 1.25 after the connection drops, enough to pass
        /// this duration and see the popups close.
        /// </summary>
        public float ConnectionErrorUIDuration => 1;
    }

    sealed class Login : ILoginFlow
    {
        public bool IsInitialized { get; set; } = true;

        public IdSource LastUsedIdSource { get; set; }

        public bool LastChoiceWasToBeLoggedOut { get; set; }

        public IdSource CurrentIdSource { get; set; }

        public bool IsSignedIn(IdSource source) => false;

        /// <summary>
        /// Implemented explicitly because a C# class cannot declare a member with its own name.
        /// </summary>
        void ILoginFlow.Login(IdSource source) => seen.Add($"login {source}");

        public void LoginWithLastUsedCredentials() => seen.Add("login again");

        public void Abort() => seen.Add("abort");

        public void LogOut() => seen.Add("log out");

        public void LogOutWithoutSaving() => seen.Add("log out for now");

        public void LogOutOf(IdSource source) => seen.Add($"log out of {source}");

        public void OnIncorrectLogin() => seen.Add("forget credentials");

        public void CheckFinalFeedbackPopup() => seen.Add("feedback");

        public CreateSessionRequest BuildSessionRequest() => new();
    }

    sealed class UI : IScreens
    {
        public bool HasPopup { get; set; }

        public void OpenLoginPage(bool closePopups) => seen.Add("login page");

        public void OpenWaitingForLoginPopup() => seen.Add("waiting popup");

        public void OpenStolenLoginPopup() => seen.Add("stolen popup");

        public void OpenBannedAccountPopup() => seen.Add("banned popup");

        public void CloseAllPopups() => seen.Add("close popups");
    }

    sealed class Setup : Component, IMandatorySetup
    {
        public Action<IMandatorySetup>? OnSetupCompleted { get; set; }
    }

    readonly Login login = new();
    FakeConnection connection = null!;
    Texts texts = null!;
    Leagues leagues = null!;
    StartupFlowManager driver = null!;

    /// <summary>
    /// Builds the scene content that the startup flow needs. The screens are set before the
    /// managers exist, and the managers are kept across scene loads, so `driver` is still
    /// registered when the main scene has replaced this one.
    /// </summary>
    void Build(Scene scene)
    {
        ServiceImplementationHolder<IScreens>.Implementation = new UI();
        CoreObjects.AddTo(scene, []);
        var managers = scene.Child("managers");
        // Starts disconnected, so a test decides when the connection opens or is marked as
        // connected.
        connection = managers.Add<FakeConnection>(l => (l.IsConnected, l.OnSessionWanted) = (false, () => seen.Add("request session")));
        leagues = managers.Add<Leagues>();
        texts = managers.Add<Texts>();
        managers.Add<LoginEvents>();
        driver = managers.AddModule<StartupFlowManager>(d => d.loginFlow = login);
        World.Keep(managers);
    }

    void Begin(string? language = "en")
    {
        Scenes.Define("preloader", Build);
        Scenes.LoadScene("preloader");
        // `texts` is null until Build has run, so the language can be set only after this step. A
        // null language holds back the automatic login.
        Host.Step();
        texts.Language = language;
        Host.Steps(5);
    }

    static List<string> Take()
    {
        // Copies first, because clearing would empty the returned list as well. Later assertions
        // then see only new calls.
        var taken = seen.ToList();
        seen.Clear();
        return taken;
    }

    [Fact]
    public void The_main_scene_loads_when_the_last_mandatory_setup_completes()
    {
        var setups = new List<Setup>();
        Preloader preloader = null!;
        Scenes.Define("preloader", scene =>
        {
            // The preloader is added before the setups, so it has to find components that are
            // created later in the same scene build.
            preloader = scene.Child("preloader").Add<Preloader>();
            Build(scene);
            foreach (var name in new[] { "players", "season", "off" })
                setups.Add(scene.Child(name).Add<Setup>());
            // A disabled setup must not hold up loading; this one never reports, yet the main
            // scene loads.
            setups[2].Enabled = false;
        });
        Scenes.Define("main", scene => scene.Child("home"));
        Scenes.LoadScene("preloader");
        Host.Step();
        connection.Open();

        Assert.Equal(0, preloader.GetProgress());
        // The first setup reports twice on purpose, and the repeat must not stand in for the setup
        // still missing.
        foreach (var report in new[] { () => Report(setups[0]), () => Report(setups[0]), leagues.OnLeaguesReady! })
        {
            report();
            Host.Steps(2);
            Assert.Equal("preloader", Scenes.Active);
        }

        // The first setup and the leagues are done and the second setup is open, giving 2 of 3.
        // The repeated report and the disabled setup do not count.
        Assert.Equal(2 / 3f, preloader.GetProgress());
        Report(setups[1]);
        // The last report does not switch scenes by itself; the change shows after the next step.
        Assert.Equal("preloader", Scenes.Active);
        Host.Step();
        Assert.Equal("main", Scenes.Active);
        Assert.NotNull(World.ByName("home"));
        // Setups belong to the old scene and go with it, unlike the managers that Build keeps.
        Assert.False(setups[0].Alive());
        Assert.Same(driver, Managers.Get<StartupFlowManager>());
        Assert.NotNull(Managers.Get<SystemTimeManager>());
        // Preferences load in the background, so this waits in real time instead of counting
        // frames.
        Host.RunReal(() => PlayerPrefWrapper.IsInitialized);

        static void Report(Setup setup) => setup.OnSetupCompleted?.Invoke(setup);
    }

    [Fact]
    public void Without_mandatory_setups_the_main_scene_loads_immediately()
    {
        Scenes.Define("preloader", scene => scene.Child("preloader").Add<Preloader>());
        Scenes.Define("main", _ => { });
        Scenes.LoadScene("preloader");
        Host.Steps(2);
        Assert.Equal("main", Scenes.Active);
    }

    [Fact]
    public void A_returning_player_is_logged_in_once_login_data_and_texts_are_loaded()
    {
        // Both conditions are missing at first. The login page appears anyway, but the login waits
        // until the data is initialized and a language is set, and supplying only one of them logs
        // nothing.
        login.IsInitialized = false;
        login.LastUsedIdSource = IdSource.Guest;
        Begin(null);
        Assert.Equal(["login page"], Take());
        login.IsInitialized = true;
        Host.Steps(5);
        Assert.Empty(seen);
        texts.Language = "en";
        Host.Steps(3);
        Assert.Equal(["login again"], Take());
    }

    [Theory]
    [InlineData(IdSource.None, false)]
    [InlineData(IdSource.Guest, true)]
    public void A_new_or_logged_out_player_is_not_logged_in_automatically(IdSource last, bool loggedOut)
    {
        (login.LastUsedIdSource, login.LastChoiceWasToBeLoggedOut) = (last, loggedOut);
        Begin();
        Assert.Equal(["login page"], Take());
        // Three Connect calls give two logins: this one while offline, and the one for Google
        // while connected as Guest. The repeated Guest request is ignored because that source is
        // already connected.
        driver.Connect(IdSource.Guest);
        (connection.IsConnected, login.CurrentIdSource) = (true, IdSource.Guest);
        driver.Connect(IdSource.Guest);
        driver.Connect(IdSource.Google);
        Assert.Equal(["login Guest", "login Google"], Take());
    }

    [Fact]
    public void Each_connection_completes_startup_once_and_the_first_of_a_day_raises_an_event()
    {
        Begin();
        driver.StartupFlowCompleted += () => seen.Add("completed");
        driver.OnFirstLoginOfTheDay += () => seen.Add("first today");
        Take();
        void Connect()
        {
            connection.Open();
            leagues.OnLeaguesReady!();
            // The second signal for the same connection must not complete startup again.
            leagues.OnLeaguesReady();
        }

        string[] usual = ["request session", "completed", "resolved", "feedback"];
        Connect();
        // "first today" belongs between the session request and the completion, hence the splice
        // after the first usual entry.
        Assert.Equal(["request session", "first today", .. usual[1..]], Take());
        Connect();
        Assert.Equal(usual, Take());

        Host.Platform.WallClock = Host.Platform.WallClock.AddDays(1);
        Connect();
        Assert.Contains("first today", Take());
        // Going back a day must not raise the event, so a date that merely differs from the last
        // one is not enough.
        Host.Platform.WallClock = Host.Platform.WallClock.AddDays(-1);
        Connect();
        Assert.Equal(usual, Take());
    }

    [Fact]
    public void Only_the_last_scheduled_connection_is_made_and_none_while_connected()
    {
        Begin();
        Take();
        driver.ScheduleNewConnection(1, StartupFlowManager.ConnectionContext.Standard);
        driver.ScheduleNewConnection(2, StartupFlowManager.ConnectionContext.Quick);
        // 7 x 0.25 = 1.75 is past the first delay of 1 but short of the second of 2. Silence here
        // shows that the second schedule replaced the first. Two more steps reach 2.25 and give a
        // single login.
        Host.Steps(7, 0.25f);
        Assert.Empty(seen);
        Host.Steps(2, 0.25f);
        Assert.Equal(["login again"], Take());
        Assert.Equal(StartupFlowManager.ConnectionContext.Quick, driver.Context);

        driver.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Quick);
        // The connection comes up after scheduling but before any step, so the due attempt has to
        // be dropped.
        connection.IsConnected = true;
        Host.Steps(2);
        Assert.Empty(seen);
    }

    /// <summary>
    /// The last argument is the whole log joined with commas, so order and absence both count; an
    /// empty string means nothing was logged. Invalid credentials depend on the source: Guest logs
    /// in again, while Google and Apple first log out of that source.
    /// </summary>
    [Theory]
    [InlineData(Reason.ServerOffline, IdSource.Guest, "")]
    [InlineData(Reason.NotAuthorized, IdSource.Guest, "abort, waiting popup, text of generic_login_failed, close popups, log out for now")]
    [InlineData(Reason.LoggedInElsewhere, IdSource.Guest, "abort, log out, stolen popup")]
    [InlineData(Reason.Banned, IdSource.Guest, "abort, close popups, banned popup")]
    [InlineData(Reason.InvalidLoginCredentials, IdSource.Guest, "abort, forget credentials, login again")]
    [InlineData(Reason.InvalidLoginCredentials, IdSource.Google, "abort, forget credentials, log out of Google, login Google")]
    [InlineData(Reason.InvalidLoginCredentials, IdSource.Apple, "abort, forget credentials, log out of Apple, login Apple")]
    public void Each_disconnect_reason_leads_to_its_screen(Reason reason, IdSource source, string steps)
    {
        Begin();
        connection.Open();
        login.CurrentIdSource = source;
        Take();
        // The notice arrives while the connection is still up and the drop follows two steps
        // later, so the reason has to be remembered until then.
        connection.OnDisconnectNotice!(new Disconnect { Reason = reason });
        Host.Steps(2);
        connection.IsConnected = false;
        Host.Steps(5, 0.25f);
        Assert.Equal(steps, string.Join(", ", Take()));
    }

    [Fact]
    public void Waiting_for_popups_ends_after_two_checks_without_one()
    {
        var ui = new UI { HasPopup = true };
        ServiceImplementationHolder<IScreens>.Implementation = ui;
        // The Setup component only serves as an owner on which the routine can run.
        var routine = Make<Setup>().StartRoutine(IEnumeratorUtils.WaitWhilePopupsAreVisible());
        Host.Steps(2);
        ui.HasPopup = false;
        Host.Step();
        // One check without a popup is not enough, which bridges the gap between one popup closing
        // and the next opening.
        Assert.True(routine.IsRunning());
        Host.Step();
        Assert.False(routine.IsRunning());
    }
}
