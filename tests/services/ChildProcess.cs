using System.Diagnostics;
using System.Reflection;
using Gridora.Tests.Services;

namespace Gridora.Tests.Services
{
    /// <summary>
    /// Runs a static method of the test assembly in a child process, for tests that kill it. Its standard output is captured.
    /// </summary>
    sealed class ChildProcess : IDisposable
    {
        const string Variable = "GRIDORA_TEST_CHILD";

        readonly Process process;

        public ChildProcess(Action<string> body, string argument)
        {
            var tests = typeof(ChildProcess).Assembly.Location;
            process = Process.Start(new ProcessStartInfo("dotnet", [tests])
            {
                RedirectStandardOutput = true,
                Environment =
                {
                    ["DOTNET_STARTUP_HOOKS"] = tests,
                    [Variable] = $"{body.Method.DeclaringType!.FullName}|{body.Method.Name}|{argument}",
                },
            })!;
        }

        public string? ReadLine() => process.StandardOutput.ReadLine();

        public void Kill()
        {
            process.Kill();
            process.WaitForExit();
        }

        public void Dispose()
        {
            Kill();
            process.Dispose();
        }

        internal static void RunAsked()
        {
            var call = Environment.GetEnvironmentVariable(Variable)!.Split('|', 3);
            var method = Type.GetType(call[0])!.GetMethod(call[1], BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!;
            method.Invoke(null, [call[2]]);
            Environment.Exit(0);
        }
    }
}

/// <summary>The runtime calls this class before <c>Main</c> when DOTNET_STARTUP_HOOKS names the assembly.</summary>
static class StartupHook
{
    public static void Initialize() => ChildProcess.RunAsked();
}
