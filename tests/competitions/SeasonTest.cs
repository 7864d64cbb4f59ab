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
        for (var i = 0; i < 30; i++)
        {
            season.Host.Shot($"/tmp/season-pics/s{i:00}.png");
            System.IO.File.AppendAllText("/tmp/season-pics/log.txt", "\n" + $"{i} {DateTimeUtils.GetCurrentTime():HH:mm:ss} " + string.Join(" | ", SeasonHost.Home.osa.Data!.Select(r => r is MatchScheduleData m ? $"{m.Id} {(m.IsLive ? "live" : "at")} {m.Schedule.StartDateTime:HH:mm:ss} {m.LiveScore}" : r is MatchScoreData s ? $"{s.Id} {s.Score}" : "?")));
            season.Pass(i is > 15 and < 28 ? 2 : 30);
        }
    }
}
