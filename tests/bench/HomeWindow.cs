/*
 * Starts the game step by step in a real window, up to the home page and its first two frames, and
 * notes after each step the time since the process began and the JIT work so far. The JIT lines go
 * to standard error at once, while the times collect in one string that is printed at the end.
 */
using System.Diagnostics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Bench;

static class HomeWindow
{
    static string said = "";
    /// <summary>
    /// The times are running totals, so a step's own cost is the difference from the entry before
    /// it.
    /// </summary>
    static void Say(string what) => said += $"{what} {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ";
    static void Jit(string what) => Console.Error.WriteLine($"{what}: {System.Runtime.JitInfo.GetCompiledMethodCount()} methods, {System.Runtime.JitInfo.GetCompilationTime().TotalMilliseconds:0} ms jit");
    public static int Run()
    {
        Say("main"); Jit("main");
        Files.Open(Directory.CreateTempSubdirectory("home-").FullName, out _);
        CoreHooks.Register();
        Say("files"); Jit("files");
        using var platform = new SdlPlatform("Gridora");
        Say("window"); Jit("window");
        var loop = new GameLoop(platform);
        Say("loop"); Jit("loop");
        Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        Say("fonts"); Jit("fonts");
        UiHost.Start();
        Say("ui"); Jit("ui");
        UIWrapper.OpenPage<UIMainPage>();
        Say("page"); Jit("page");
        loop.Frame();
        Say("frame"); Jit("frame");
        loop.Frame();
        Say("frame2"); Jit("frame2");
        // With STAY set, the times are printed only once Frame returns false.
        if (Environment.GetEnvironmentVariable("STAY") != null) while (loop.Frame()) { }
        Console.WriteLine(said);
        loop.End();
        return 0;
    }
}
