/*
 * Tests the avatar cache against a small web server inside the test process. The constructor
 * points the game's addresses at that server and loads a scene with just the objects the cache
 * needs. Requests then run in real time: Get waits for the callback, while Answer notes the
 * requested path in a list and replies according to a field that tests change between requests.
 * The length of that list shows whether a sprite came from the cache or from a new download.
 */
using System.Text;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tests.Core;
using Gridora.Tests.Services;
using SkiaSharp;

namespace Gridora.Tests.Player;

public class AvatarTest : CoreTest
{
    /// <summary>
    /// The paths requested so far, in order of arrival.
    /// </summary>
    readonly List<string> asked = [];
    readonly WebServer server;

    /// <summary>The width of the pictures that the server returns next; 0 for a 404 response.</summary>
    int side = 9;

    /// <summary>
    /// The server must run before the addresses are set, because its port is known only then, and
    /// the addresses must be set before the scene's objects are built from them.
    /// </summary>
    public AvatarTest()
    {
        server = new WebServer(Answer);
        GameAddresses.UseServer("127.0.0.1", server.Port, server.Port);
        Scenes.Define("avatars", scene =>
        {
            CoreObjects.AddTo(scene, [new ServerDatabase { GameAddresses.Server }]);
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            scene.Child("avatars").Add<SpriteCacheManager>();
        });
        Scenes.LoadScene("avatars");
        Host.Step();
    }

    static SpriteCacheManager Avatars => Managers.Get<SpriteCacheManager>()!;

    [Fact]
    public void Concurrent_requests_for_an_avatar_share_one_download()
    {
        // Neither call finds a sprite, so both return null and get theirs through the callback.
        // The later call with true finds the same sprite, so for an ordinary player that flag
        // makes no separate entry.
        var received = new List<Sprite?>();
        Assert.Null(Avatars.GetPlayerAvatarFromCache("juno", false, received.Add));
        Assert.Null(Avatars.GetPlayerAvatarFromCache("juno", false, received.Add));
        Host.RunReal(() => received.Count == 2);
        Assert.Same(received[0], received[1]);
        Assert.Same(received[0], Avatars.GetPlayerAvatarFromCache("juno", true));
        Assert.EndsWith("/v1/user/avatar/juno/size/320", Assert.Single(asked));

        Avatars.RemovePlayerAvatarFromCache("juno");
        Get("juno");
        Assert.Equal(2, asked.Count);
    }

    /// <summary>
    /// Case 0 is a 404 response, case 8 a picture of 8 by 8 pixels, which the cache treats as
    /// broken, unlike one of 9 by 8. Either failure reaches the callback as null and must not be
    /// remembered, or the second request would never be sent.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void A_missing_or_broken_avatar_is_requested_again(int broken)
    {
        side = broken;
        Assert.Null(Get("juno"));
        side = 9;
        Assert.NotNull(Get("juno"));
        Assert.Equal(2, asked.Count);
    }

    [Fact]
    public void The_least_recently_used_avatar_is_evicted()
    {
        // These 200 avatars fill the cache. Asking for player 0 makes it the most recently used,
        // so the next new avatar pushes out player 1 instead.
        for (var i = 0; i < 200; i++)
            Get($"player {i}");
        Assert.NotNull(Avatars.GetPlayerAvatarFromCache("player 0", false));
        Get("one more");
        Assert.NotNull(Avatars.GetPlayerAvatarFromCache("player 0", false));
        Assert.Null(Avatars.GetPlayerAvatarFromCache("player 1", false));
    }

    [Fact]
    public void Placeholder_players_share_one_avatar_per_side()
    {
        // An id of 40 characters counts as a placeholder. The sprite loaded for the a's is found
        // for the b's as well, but not for the other value of the flag.
        var longId = new string('a', 40);
        Get(longId);
        Assert.EndsWith($"/{longId}/opponent/true", Assert.Single(asked));
        Assert.NotNull(Avatars.GetPlayerAvatarFromCache(new string('b', 40), false));
        Assert.Null(Avatars.GetPlayerAvatarFromCache(new string('b', 40), true));
    }

    [Fact]
    public void The_address_has_the_escaped_id_and_the_requested_size()
    {
        // Without this, the requested tier has no effect on the address.
        Avatars.overrideSize = false;
        Assert.EndsWith("/avatar/..%2Fa%3Fb/size/480", Avatars.GetAvatarUrl("../a?b", SpriteCacheManager.SizeTier.Large, false));
    }

    [Fact]
    public void The_permanent_cache_is_separate_from_the_temporary_one()
    {
        // The same address is loaded into both categories, so that clearing the temporary one
        // shows whether the entries are kept apart.
        var url = Avatars.GetAvatarUrl("juno", SpriteCacheManager.SizeTier.Normal, false);
        Avatars.GetSpriteFromCache(url, SpriteCacheManager.PERMANENT_CATEGORY);
        Host.RunReal(() => Avatars.SpriteIsCached(url, SpriteCacheManager.PERMANENT_CATEGORY));
        Get("juno");
        Avatars.ClearCache(SpriteCacheManager.TEMPORARY_CATEGORY);
        Assert.False(Avatars.SpriteIsCached(url, SpriteCacheManager.TEMPORARY_CATEGORY));
        Assert.NotNull(Avatars.GetSpriteFromCache(url, SpriteCacheManager.PERMANENT_CATEGORY));
    }

    public override void Dispose()
    {
        // The game goes first, so that its objects do not outlive the server they talk to.
        base.Dispose();
        server.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Null is a valid answer for a failed download, so a separate flag tells that the callback has
    /// run.
    /// </summary>
    Sprite? Get(string player)
    {
        var isThere = false;
        Sprite? received = null;
        Avatars.GetPlayerAvatarFromCache(player, false, sprite => (received, isThere) = (sprite, true));
        Host.RunReal(() => isThere);
        return received;
    }

    async Task Answer(string request, StreamWriter to)
    {
        // The first line of a request looks like "GET /path HTTP/1.1", so the second word is the
        // path.
        asked.Add(request.Split(' ')[1]);
        if (side == 0)
        {
            await to.WriteAsync("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n");
            return;
        }

        using var bitmap = new SKBitmap(side, 8);
        using var picture = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        // Written to the underlying stream, since the PNG's bytes must not pass through the
        // writer's text encoding, and the header must come out before them.
        await to.BaseStream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {picture.Size}\r\nConnection: close\r\n\r\n"));
        await to.BaseStream.WriteAsync(picture.ToArray());
    }
}
