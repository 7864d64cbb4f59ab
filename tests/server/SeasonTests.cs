namespace Gridora.Tests.Server;

public class SeasonTests
{
    [Fact]
    public async Task Try_it()
    {
        var lines = new List<string>();
        using var test = new TestWorld(line => TestContext.Current.TestOutputHelper!.WriteLine(line));
        using var client = await test.Connect().Login();
        TestContext.Current.TestOutputHelper!.WriteLine(client.Record.ToString());
        for (var i = 0; i < 15; i++)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            test.Advance(TimeSpan.FromMinutes(8));
            var t = watch.Elapsed;
            var heard = await client.Heard();
            TestContext.Current.TestOutputHelper!.WriteLine($"{i} {t.TotalMilliseconds:0} ms " + string.Join(" ", heard.Select(m => m.MsgCase + (m.TeamEvent != null ? "." + m.TeamEvent.EventCase : "") + (m.LeagueEvent != null ? "." + m.LeagueEvent.EventCase : "")).GroupBy(x => x).Select(g => g.Key + "x" + g.Count())));
        }
        foreach (var line in lines.Take(10)) TestContext.Current.TestOutputHelper!.WriteLine(line);
    }
}
