using Gridora.Engine;
using Gridora.Tests;
using Gridora.Tests.Bench;
using Gridora.Tests.Platform;
using Gridora.Tests.Session;
using Gridora.Tests.Ui;
using Xunit.MicrosoftTestingPlatform;
using Xunit.Runner.InProc.SystemConsole;

// What `./test` hands on: a word that does something else than testing, or the options of the test runner.
switch (args)
{
    case ["bench"]:
        return Figures.Run();
    case ["echo-window"]:
        return EchoWindow.Run();
    case ["pictures", var folder, .. var which]:
        Log.Written = (level, text) => (level == "info" ? TextWriter.Null : Console.Error).WriteLine($"{level}: {text}");
        var part = which.ElementAtOrDefault(0) ?? "";
        Pictures.Draw(folder, part, which.ElementAtOrDefault(1) ?? "en");
        if ("session".StartsWith(part, StringComparison.OrdinalIgnoreCase))
            SessionPictures.Draw(folder);
        return 0;
    case ["gallery", .. var which]:
        return GalleryWindow.Run(which.FirstOrDefault() ?? "");
    case var _ when args.Contains("--server"):
        // An editor or `dotnet test` asks in its own language.
        return await TestPlatformTestFramework.RunAsync(args, SelfRegisteredExtensions.AddSelfRegisteredExtensions);
    default:
        // Tests ask the log for errors themselves. Printed, those they provoke would look like failures.
        Log.Written = null;
        var code = await ConsoleRunner.Run([.. args, "-noColor"]);
        Console.WriteLine(Reporter.Sum);
        // Names that match no test are a mistake too.
        return Reporter.HasRun ? code : 1;
}
