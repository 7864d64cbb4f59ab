using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>
/// Downloads player avatars and caches the most recently used ones. Concurrent requests for the same avatar share one download.
/// </summary>
public sealed class SpriteCacheManager : BaseManager, ISpriteCache
{
    const string AddressSuffix = "/v1/user/avatar/";
    const int Port = 443;
    const int CacheSize = 200;
    const float TimeOut = 20;

    /// <summary>Real players have shorter ids. An id of this length or more is a placeholder player on one side of a match.</summary>
    const int LongId = 37;

    /// <summary>The server sends an image of at most this many pixels a side for a missing avatar.</summary>
    const int LargestBroken = 8;

    /// <summary>Ordered from the least to the most recently used.</summary>
    readonly OrderedDictionary<string, Sprite> sprites = [];

    /// <summary>The callbacks that wait for each download, by URL.</summary>
    readonly Dictionary<string, Action<Sprite?>> pendingRequests = [];

    /// <summary>Placeholder players share one avatar per side; the key is whether they are teammates.</summary>
    readonly Dictionary<bool, string> longIdUrls = [];

    public Sprite? DefaultAvatar { get; set; }

    /// <summary>A machine with little memory gets smaller pictures.</summary>
    static int TextureSize => Device.Memory / (1 << 20) is > 0 and < 1500 ? 128 : 320;

    /// <summary>
    /// Returns the avatar if it is cached. Otherwise returns null and calls the callback later, with the avatar or with null on
    /// failure. The next request retries a failed download.
    /// </summary>
    public Sprite? GetPlayerAvatar(string userId, bool isTeammate, Action<Sprite?>? received = null)
    {
        if (userId.Length == 0)
            return DefaultAvatar;
        var url = GetAvatarUrl(userId, isTeammate);
        if (sprites.Remove(url, out var known))
        {
            sprites.Add(url, known);
            return known;
        }

        var isPending = pendingRequests.TryGetValue(url, out var waiting);
        pendingRequests[url] = waiting + (received ?? (_ => { }));
        if (!isPending)
        {
            var call = HttpCall.Get(url);
            call.TimeOut = TimeOut;
            call.Ended = OnDownloaded;
            call.Send();
        }

        return null;
    }

    /// <summary>Call it when the player's avatar may have changed.</summary>
    public void RemovePlayerAvatarFromCache(string userId)
    {
        if (userId.Length > 0)
            sprites.Remove(GetAvatarUrl(userId, true));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        DefaultAvatar ??= new Sprite("default avatar", Ui.Look.Avatar.For("") with { Ring = default });
    }

    string GetAvatarUrl(string userId, bool isTeammate)
    {
        var user = $"https://{Network.Tcp?.Settings?.Address}:{Port}{AddressSuffix}{userId}/";
        if (userId.Length < LongId)
            return $"{user}size/{TextureSize}";
        if (!longIdUrls.TryGetValue(isTeammate, out var url))
            longIdUrls[isTeammate] = url = $"{user}opponent/{(isTeammate ? "false" : "true")}";
        return url;
    }

    void OnDownloaded(HttpCall call)
    {
        var image = call.Succeeded ? call.ReadImage() : null;
        var sprite = image is not null && Math.Max(image.Width, image.Height) > LargestBroken ? new Sprite("avatar", image) : null;
        if (sprite is not null && sprites.TryAdd(call.Address, sprite) && sprites.Count > CacheSize)
            // Not disposed: widgets may still show it, and its memory is freed with the last reference.
            sprites.RemoveAt(0);
        if (pendingRequests.Remove(call.Address, out var waiting))
            waiting(sprite);
    }
}
