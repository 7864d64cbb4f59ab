/*
 * Spreads the test classes over child processes of this same executable and adds up their results.
 * RunAll passes each child its classes as -class options, which lead Program to its default
 * branch. The child ends by printing Reporter.Sum, which Run reads back from the output.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Gridora.Tests;

/// <summary>Runs all tests in several processes. The engine's state is static, so one process can play only one game at a time.</summary>
static partial class Shards
{
    public static async Task<int> RunAll()
    {
        // Half the processors, within 1 to 4: 6 processors give 3 processes, 16 give 4.
        var count = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);
        // Theories are found too, as their attribute derives from FactAttribute. Sorted classes
        // are dealt out in turn: with 3 processes, the first gets classes 0, 3, 6 and so on.
        var shards = typeof(Shards).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.GetMethods().Any(method => method.GetCustomAttribute<FactAttribute>() is not null))
            .Select(type => type.FullName!)
            .Order(StringComparer.Ordinal)
            .Index()
            .GroupBy(entry => entry.Index % count, entry => entry.Item);
        Console.WriteLine("Running all tests ...");
        var results = await Task.WhenAll(shards.Select(Run));
        Console.WriteLine(Reporter.Describe(results.Sum(r => r.Passed), results.Sum(r => r.Failed), results.Sum(r => r.Skipped)));
        return results.All(result => result.Failed == 0) ? 0 : 1;
    }

    static async Task<(int Passed, int Failed, int Skipped)> Run(IEnumerable<string> classes)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, classes.SelectMany(name => new[] { "-class", name })) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        // Read before waiting for the exit: a child that fills the pipe would otherwise block
        // forever.
        var output = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        // The child's own sum is cut out, so that one total is printed for the whole run.
        Console.Write(Sum().Replace(output, ""));

        var sum = Sum().Match(output);
        int Count(int group) => sum.Groups[group].Success ? int.Parse(sum.Groups[group].Value) : 0;
        // A process that crashed has printed no sum.
        return (Count(1), Math.Max(Count(2), process.ExitCode == 0 ? 0 : 1), Count(3));
    }

    [GeneratedRegex(@"^(\d+) passed, (\d+) failed(?:, (\d+) skipped)?\n", RegexOptions.Multiline)]
    private static partial Regex Sum();
}
