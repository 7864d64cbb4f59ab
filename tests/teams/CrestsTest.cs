/*
 * Checks that no two clubs of one division in a new server world have crests of nearly the same
 * colours.
 */
using System.Numerics;
using Gridora.Teams;
using Gridora.Tests.Server;
using SkiaSharp;

namespace Gridora.Tests.Teams;

public class CrestsTest
{
    [Fact]
    public void The_clubs_of_a_division_start_in_clearly_different_colours()
    {
        using var server = new TestWorld();
        var clubs = server.World.Do(() => server.World.Records.All<Gridora.Server.Club>().Select(club => (club.Division, club.Crest)).ToList());
        Assert.NotEmpty(clubs);
        // Skipping a.Index + 1 clubs compares each pair once and no club with itself. The two
        // distances are added, so crests that share one colour still pass if the other differs by
        // 90 or more.
        Assert.Empty(
            from a in clubs.Index()
            from b in clubs.Skip(a.Index + 1)
            let first = TeamCrests.Create((int)a.Item.Crest)
            let second = TeamCrests.Create((int)b.Crest)
            where a.Item.Division == b.Division && Distance(first.First, second.First) + Distance(first.Second, second.Second) < 90
            select (a.Item.Crest, b.Crest));

        static float Distance(SKColor a, SKColor b) => Vector3.Distance(new(a.Red, a.Green, a.Blue), new(b.Red, b.Green, b.Blue));
    }
}
