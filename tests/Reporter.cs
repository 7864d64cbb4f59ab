/*
 * Counts the results of a test run and aborts the run when a test hangs. The assembly attribute
 * registers the reporter, and the runner has it create a Handler, whose summary callback fills the
 * static counters. Program reads Sum and HasRun after the runner has returned, because the
 * counters stay at zero until the summaries arrive. Shards uses Describe for its grand total and
 * parses the same text from its child processes.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Gridora.Tests;
using Xunit.Runner.Common;
using Xunit.Sdk;

[assembly: RegisterRunnerReporter(typeof(Reporter))]

namespace Gridora.Tests;

/// <summary>Prints only failures, counts the results, and ends the run if a test hangs.</summary>
public sealed class Reporter : IRunnerReporter
{
    static int passed, failed, skipped;

    public static string Sum => Describe(passed, failed, skipped);

    /// <summary>
    /// Skipped tests do not count: a filter that matches nothing but skipped tests gives 0 + 0, and
    /// Program then returns 1.
    /// </summary>
    public static bool HasRun => passed + failed > 0;

    public bool CanBeEnvironmentallyEnabled => true;

    public string Description => "failures and a sum";

    public bool ForceNoLogo => true;

    /// <summary>Always enabled, so no command-line switch is needed.</summary>
    public bool IsEnvironmentallyEnabled => true;

    public string? RunnerSwitch => null;

    /// <summary>
    /// Shards.Sum parses this text, so change both together. 3, 0, 2 gives "3 passed, 0 failed, 2
    /// skipped"; with 0 skipped the last part is left out.
    /// </summary>
    public static string Describe(int passed, int failed, int skipped) =>
        $"{passed} passed, {failed} failed" + (skipped > 0 ? $", {skipped} skipped" : "");

    public ValueTask<IRunnerReporterMessageHandler> CreateMessageHandler(IRunnerLogger logger, IMessageSink? diagnosticMessageSink) =>
        new(new Handler(logger));

    sealed class Handler(IRunnerLogger logger) : DefaultRunnerReporterMessageHandler(logger)
    {
        static readonly TimeSpan longestTest = TimeSpan.FromMinutes(6);

        /// <summary>
        /// Concurrent, because tests that run in parallel can start and finish on different
        /// threads.
        /// </summary>
        readonly ConcurrentDictionary<string, Timer> watchdogs = [];

        protected override void HandleTestStarting(MessageHandlerArgs<ITestStarting> args)
        {
            base.HandleTestStarting(args);
            // The infinite period makes the timer fire once. Under a debugger there is none, so a
            // breakpoint cannot end the run.
            if (!Debugger.IsAttached)
                watchdogs[args.Message.TestUniqueID] = new Timer(Abort, args.Message.TestDisplayName, longestTest, Timeout.InfiniteTimeSpan);
        }

        protected override void HandleTestFinished(MessageHandlerArgs<ITestFinished> args)
        {
            base.HandleTestFinished(args);
            if (watchdogs.TryRemove(args.Message.TestUniqueID, out var watchdog))
                watchdog.Dispose();
        }

        /// <summary>
        /// Runs on a timer thread while the test still hangs, so it ends the whole process. No sum
        /// is printed then, and Shards counts the exit code 1 as one failure.
        /// </summary>
        static void Abort(object? testName)
        {
            Console.Error.WriteLine($"{testName} [FAIL] has not ended after {longestTest.TotalMinutes} minutes. The run is aborted.");
            Environment.Exit(1);
        }

        protected override void HandleTestAssemblyDiscoveryStarting(MessageHandlerArgs<TestAssemblyDiscoveryStarting> args) { }

        protected override void HandleTestAssemblyDiscoveryFinished(MessageHandlerArgs<TestAssemblyDiscoveryFinished> args) { }

        protected override void HandleTestAssemblyExecutionStarting(MessageHandlerArgs<TestAssemblyExecutionStarting> args) { }

        protected override void HandleTestAssemblyExecutionFinished(MessageHandlerArgs<TestAssemblyExecutionFinished> args) { }

        protected override void HandleTestExecutionSummaries(MessageHandlerArgs<TestExecutionSummaries> args)
        {
            foreach (var (_, summary) in args.Message.SummariesByAssemblyUniqueID)
            {
                passed += summary.Passed;
                // Errors happen outside a test's own result, for example in a cleanup, and must
                // still fail the run.
                failed += summary.Failed + summary.Errors;
                skipped += summary.Skipped;
            }
        }
    }
}
