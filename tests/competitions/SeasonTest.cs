using Gridora.Competitions;
using Gridora.Core;

namespace Gridora.Tests.Competitions;

[Collection("host")]
public class SeasonTest
{
    [Fact]
    public void Look()
    {
        using var season = new SeasonHost(1080, 1920);
        for (var i = 0; i < 40; i++)
        {
            season.Host.Shot($"/tmp/season-pics/s{i:00}.png");
            TestContext.Current.TestOutputHelper!.WriteLine($"{i} {DateTimeUtils.GetCurrentTime():HH:mm:ss} " + string.Join(" | ", SeasonHost.Home.osa.Data!.Select(r => r is MatchScheduleData m ? $"{m.Id} {(m.IsLive ? "live" : "at")} {m.Schedule.StartDateTime:HH:mm:ss} {m.LiveScore}" : r is MatchScoreData s ? $"{s.Id} {s.Score}" : "?")));
            season.Pass(30);
        }
    }
}
