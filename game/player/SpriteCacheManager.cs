using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>
/// Fetches players' pictures and keeps those that were looked at last. Who asks for one that is already on its way waits
/// for the same download.
/// </summary>
public sealed class SpriteCacheManager : BaseManager, ISpriteCache
{
    const string AddressSuffix = "/v1/user/avatar/";
    const int Port = 443;
    const int CacheSize = 200;
    const float TimeOut = 20;

    /// <summary>Real players' ids are shorter. Others stand for somebody on one side of a match.</summary>
    const int LongId = 37;

    /// <summary>Servers send a tiny picture for one that they have lost.</summary>
    const int LargestBroken = 8;

    /// <summary>The one used last stands last.</summary>
    readonly OrderedDictionary<string, Sprite> sprites = [];

    /// <summary>Who waits for a download.</summary>
    readonly Dictionary<string, Action<Sprite?>> pendingRequests = [];

    /// <summary>All who only stand for somebody share a picture a side.</summary>
    readonly Dictionary<bool, string> longIdUrls = [];

    public Sprite? DefaultAvatar { get; set; }

    /// <summary>A machine with little memory gets smaller pictures.</summary>
    static int TextureSize => Device.Memory / (1 << 20) is > 0 and < 1500 ? 128 : 320;

    /// <summary>
    /// Gives the picture if it is here. If not, the callback comes with it later, or with none when it can't be had; the next
    /// request tries again.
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

        var isOnItsWay = pendingRequests.TryGetValue(url, out var waiting);
        pendingRequests[url] = waiting + (received ?? (_ => { }));
        if (!isOnItsWay)
        {
            var call = HttpCall.Get(url);
            call.TimeOut = TimeOut;
            call.Ended = OnDownloaded;
            call.Send();
        }

        return null;
    }

    /// <summary>The player may have another picture now.</summary>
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
            // Whoever still shows it keeps it: its pixels go with the last of them.
            sprites.RemoveAt(0);
        if (pendingRequests.Remove(call.Address, out var waiting))
            waiting(sprite);
    }
}
