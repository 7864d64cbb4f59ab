using Gridora.Engine;
using Gridora.Tests;
using Gridora.Tests.Bench;
using Gridora.Tests.Platform;
using Gridora.Tests.Session;
using Gridora.Tests.Ui;
using Xunit.MicrosoftTestingPlatform;
using Xunit.Runner.InProc.SystemConsole;

// The arguments of `./test`: either a subcommand or options for the test runner.
switch (args)
{
    case []:
        return await Shards.RunAll();
    case ["bench", .. var name]:
        return Benchmarks.Run(name.FirstOrDefault() ?? "");
    case ["bench-memory", var what]:
        Log.Written = null;
        return MemoryBenchmarks.Play(what);
    case ["echo-window"]:
        return EchoWindow.Run();
    case ["pictures", var folder, .. var which]:
        var part = which.ElementAtOrDefault(0) ?? "";
        var language = which.ElementAtOrDefault(1) ?? "en";
        var size = which.ElementAtOrDefault(2)?.Split('x') is [var width, var height] ? (int.Parse(width), int.Parse(height)) : (1080, 1920);
        LogProblems(except: UiHost.IsAboutMissingServer);
        Pictures.Draw(folder, part, language, size);
        LogProblems();
        if (language == "en")
            SessionPictures.Draw(folder, part, size);
        return 0;
    case ["texts"]:
        Log.Written = null;
        ScreenTexts.Write();
        return 0;
    case ["window", var folder, var script]:
        LogProblems();
        return SessionPictures.PlayInWindow(folder, script);
    case ["random", var seed, var actions]:
        Log.Written = (level, text) => (level == "warning" ? Console.Error : TextWriter.Null).WriteLine($"{level}: {text}");
        Console.WriteLine($"No fault on these screens: {string.Join(' ', RandomPlayer.Play(int.Parse(seed), int.Parse(actions)))}");
        return 0;
    case ["pictures" or "window" or "random", ..]:
        Console.Error.WriteLine("Usage: ./test pictures DIR [NAME [LANGUAGE [WIDTHxHEIGHT]]], ./test window DIR NAME, or ./test random SEED ACTIONS");
        return 2;
    case ["gallery", .. var which]:
        LogProblems(except: UiHost.IsAboutMissingServer);
        return GalleryWindow.Run(which.FirstOrDefault() ?? "");
    case var _ when args.Contains("--server"):
        // An IDE or `dotnet test` drives the tests through the testing platform's protocol.
        return await TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);
    default:
        // Tests check the log for errors themselves. If printed, the errors they provoke would look like failures.
        Log.Written = null;
        var code = await ConsoleRunner.Run([.. args, "-noColor"]);
        Console.WriteLine(Reporter.Sum);
        // A filter that matches no test is an error too.
        return Reporter.HasRun ? code : 1;
}

static void LogProblems(Predicate<string>? except = null) => Log.Written = (level, text) =>
{
    if (level != "info" && except?.Invoke(text) != true)
        Console.Error.WriteLine($"{level}: {text}");
};
