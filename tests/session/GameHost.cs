using System.Diagnostics;
using System.Runtime.CompilerServices;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Session;

/// <summary>
/// The whole game against a real server. Both clocks move only when the test steps them, and <see cref="Lockstep"/>
/// orders the requests, so two runs with one seed are identical on any machine. Disposal fails if an error was logged.
/// A test class that uses it needs <c>[Collection("host")]</c> and must not await, because the game belongs to one thread.
/// </summary>
public sealed partial class GameHost : IDisposable
{
    const float Frame = 1 / 60f;
    const float LongFrame = 0.25f;
    const int MostSettlingFrames = 10_000;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("game-host-");
    readonly GameHostOptions options;
    readonly List<string> expectedErrors = [];
    readonly Lockstep lockstep = new();
    bool isMinimised;
    int checkpoints;

    public GameHost(GameHostOptions? options = null)
    {
        this.options = options ?? new();
        try
        {
            if (Fonts.All.Count == 0)
                Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
            StartServer();
            StartGame();
            WaitFor<Gridora.Login.UILoginPage>();
            if (this.options.SignIn)
                SignIn();
        }
        catch
        {
            Shutdown();
            throw;
        }
    }

    /// <summary>The engine's host, for the clipboard, opened URLs and the like. Replaced by <see cref="RestartGame"/>.</summary>
    public HeadlessHost Host { get; private set; } = null!;

    /// <summary>The server's data folder.</summary>
    public string ServerFolder => Path.Combine(folder.FullName, "world");

    /// <summary>Called while a click or a wait cannot go on, to answer a popup that opened by itself. Returns whether it did anything.</summary>
    public Func<bool>? WhileWaiting { get; set; }

    static string OpenScreens =>
        $"The page is {UIWrapper.CurrentPage?.GetType().Name ?? "none"}, the popup is {UIWrapper.CurrentPopup?.GetType().Name ?? "none"}.";

    /// <summary>Takes a new guest from the login page to the home page, as a member of a club. No other place knows how.</summary>
    public void SignIn()
    {
        Click("login_guest");
        Click("guest_continue");
        PassUntil(() => Scenes.Active == Preloader.MainScene && UIWrapper.CurrentPage is UIMainPage { IsAnimating: false, osa.Data.Count: > 0 });
    }

    /// <summary>Advances both clocks. Afterwards the game has received everything that the server sent.</summary>
    public void Pass(float seconds)
    {
        for (var left = seconds; left > 0; left -= LongFrame)
        {
            Step(Math.Min(left, LongFrame));
            Settle();
        }
    }

    /// <summary>Advances both clocks until the condition holds, for at most so many seconds of game time.</summary>
    public void PassUntil(Func<bool> condition, float atMost = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!TryPassUntil(condition, atMost))
            throw Failure($"Not true within {atMost} s: {what}");
    }

    /// <summary>Waits until a page or popup is on top and has finished opening.</summary>
    public T WaitFor<T>(float atMost = 60) where T : UIObject
    {
        static T? Current() => UIWrapper.CurrentPopup as T ?? UIWrapper.CurrentPage as T;
        PassUntil(() => Current() is { IsAnimating: false }, atMost, $"{typeof(T).Name} is open");
        return Current()!;
    }

    /// <summary>Moves both clocks ahead at once, for spans too long to play. The server simulates every second; the game runs one frame.</summary>
    public void Skip(TimeSpan span)
    {
        AdvanceServer(span);
        Host.Platform.Advance(span.TotalSeconds);
        Pass(Frame);
    }

    /// <summary>The machine sleeps: both clocks jump ahead, but <see cref="Time.Now"/> and <see cref="Time.Real"/> stand still, and neither program runs meanwhile.</summary>
    public void Sleep(TimeSpan span)
    {
        lockstep.WaitForConnection();
        clock.Advance(span);
        // Run the due rules now. Otherwise the server's timer, which runs in real time, may do so at any point before the next frame.
        server?.World.Do(() => { });
        Host.Platform.Sleep(span.TotalSeconds);
        Pass(Frame);
    }

    /// <summary>The game runs no frames until <see cref="Resume"/>, but <see cref="Pass"/> still advances the clocks.</summary>
    public void Minimise()
    {
        Host.Platform.Send(new InputEvent.Minimized());
        isMinimised = true;
        Step(Frame);
    }

    public void Resume()
    {
        Host.Platform.Send(new InputEvent.Restored());
        isMinimised = false;
        Pass(Frame);
    }

    /// <summary>Quits the game and starts it again on the same data folder. Follow it with <see cref="WaitFor{T}"/>.</summary>
    /// <param name="after">How long the game stays closed.</param>
    /// <param name="beforeScenes">Runs when the data folder is open, before the game has read anything.</param>
    public void RestartGame(TimeSpan after = default, Action? beforeScenes = null)
    {
        StopGame();
        AdvanceServer(after);
        StartGame(beforeScenes);
    }

    /// <summary>Restarts the game as if its process had been killed: whatever it saves while quitting is lost.</summary>
    public void KillGame()
    {
        var data = Files.Data;
        var before = SavedFiles().ToDictionary(file => file, File.ReadAllBytes);
        StopGame();
        foreach (var file in SavedFiles())
            File.Delete(file);
        foreach (var (file, bytes) in before)
            File.WriteAllBytes(file, bytes);
        StartGame(null);

        // The running game holds its lock file open.
        List<string> SavedFiles() => [.. Directory.GetFiles(data, "*", SearchOption.AllDirectories).Where(file => Path.GetFileName(file) != "in-use")];
    }

    /// <summary>Starts the game on an empty data folder, as another new player. Follow it with <see cref="WaitFor{T}"/>.</summary>
    public void StartOver()
    {
        var data = Files.Data;
        StopGame();
        Directory.Delete(data, true);
        StartGame();
    }

    /// <summary>Allows logged errors that contain the text.</summary>
    public void AllowError(string text) => expectedErrors.Add(text);

    /// <summary>Marks a state worth seeing: fails on logged errors, and saves a picture under <c>./test pictures</c> and <c>./test window</c>.</summary>
    public void Checkpoint(string name)
    {
        // Also without pictures, so that a script takes the same game time in every mode.
        // Short frames, because a fade advances by a limited amount per frame.
        for (var i = 0; i < 8; i++)
            Pass(0.0625f);
        Paint();
        SaveNumberedPicture(name);
        ThrowOnErrors();
    }

    /// <summary>Paints one frame, also when <see cref="GameHostOptions.PaintsEveryFrame"/> is off.</summary>
    public void Paint()
    {
        Host.Paints = true;
        Host.Step(0);
        Host.Paints = options.PaintsEveryFrame;
    }

    /// <summary>Runs one frame and returns the real time that it took, with its requests, but without the server's timed rules.</summary>
    public TimeSpan TimeFrame()
    {
        AdvanceServer(TimeSpan.FromSeconds(Frame));
        var began = Stopwatch.GetTimestamp();
        Host.Step(Frame);
        Settle();
        return Stopwatch.GetElapsedTime(began);
    }

    /// <summary>Saves the current frame as a PNG file.</summary>
    public void SavePicture(string file)
    {
        if (options.Window is { } window)
            window.SaveScreenshot(Host.Platform, file);
        else
            Host.Shot(file);
    }

    public void Dispose()
    {
        try
        {
            Host.Quit();
            ThrowOnErrors();
        }
        finally
        {
            Shutdown();
        }
    }

    internal void SaveNumberedPicture(string name)
    {
        if (options.PicturePrefix is not { } prefix)
            return;
        var file = $"{prefix}-{++checkpoints:00}-{name}.png";
        SavePicture(file);
        Console.WriteLine(Path.GetFileNameWithoutExtension(file));
    }

    void StopGame()
    {
        Host.Quit();
        ThrowOnErrors();
        Host.Dispose();
        lockstep.Detach();
    }

    void StartGame(Action? beforeScenes = null)
    {
        isMinimised = false;
        lastClick = default;
        Host = new HeadlessHost(options.Width, options.Height ?? options.Width * 16 / 9, CoreHooks.Register, Path.Combine(folder.FullName, "game"));
        lockstep.Attach(Host, clock);
        Host.Platform.WallClock = clock.GetUtcNow();
        GameAddresses.UseServer("127.0.0.1", ports.Tcp, ports.Http);
        GameAddresses.CollectorKeysFile = Gridora.Server.CollectorKeys.FileIn(ServerFolder);
        options.BeforeScenes?.Invoke();
        beforeScenes?.Invoke();
        GameScenes.Load();
        Pass(Frame);
        Host.Paints = options.PaintsEveryFrame;
        if (!options.Prompts)
            SuppressPrompts();
    }

    void SuppressPrompts()
    {
        Gridora.Platform.StoreReview.IsInitialized = false;
        foreach (var entry in server?.World.Content.Rows("whatsNew") ?? [])
            PlayerPrefWrapper.SaveSharedInt(Gridora.Services.WhatsNewData.PREFS_KEY + entry.Text("id"), 1);
    }

    void Shutdown()
    {
        Host?.Dispose();
        lockstep.Detach();
        StopServer();
        folder.Delete(true);
    }

    bool TryPassUntil(Func<bool> condition, float atMost)
    {
        // Short frames first: most waits are for an animation or a reply.
        for (float passed = 0, step; !condition(); passed += step)
        {
            if (passed >= atMost)
                return false;
            if (AnswerInterruption() && condition())
                return true;
            step = passed < 1 ? 0.1f : LongFrame;
            Pass(step);
        }

        return true;
    }

    internal bool AnswerInterruption()
    {
        if (WhileWaiting is not { } answer)
            return false;
        // The answer waits and clicks too.
        WhileWaiting = null;
        var hasActed = answer();
        WhileWaiting = answer;
        return hasActed;
    }

    void Step(float seconds)
    {
        // The engine's host moves only the game's clock, for example during a tap, so the server's must catch up.
        AdvanceServer(Host.Platform.WallClock - clock.GetUtcNow() + TimeSpan.FromSeconds(seconds));
        Host.Step(seconds);
    }

    /// <summary>Runs frames of zero length until nothing is in flight, including requests that were sent in reaction to replies.</summary>
    void Settle()
    {
        if (isMinimised)
            return;
        // One more frame follows the last result, for components that react to it in their next update.
        for (var frames = 0; !Gridora.Engine.App.IsQuitting && (lockstep.LastFrameHadResults || lockstep.HasResults()); frames++)
        {
            if (frames == MostSettlingFrames)
                throw Failure("The game does not stop making requests while its clock stands still.");
            Host.Step(0);
        }
    }

    IEnumerable<string> Errors => Log.Errors.Where(error => !expectedErrors.Exists(error.Contains));

    internal void ThrowOnErrors()
    {
        if (Errors.Any())
            throw Failure("Errors were logged.");
    }

    InvalidOperationException Failure(string message) => new(string.Join('\n', [message, OpenScreens, .. Errors]));
}
