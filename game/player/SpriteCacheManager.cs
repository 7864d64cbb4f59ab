using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>Provides player avatars and other downloaded sprites, from a bounded temporary cache or an unbounded permanent one.</summary>
public sealed class SpriteCacheManager : BaseManager, ISpriteCache
{
    public enum SizeTier { Default, Small, Normal, Large }

    public const string PERMANENT_CATEGORY = "p";
    public const string TEMPORARY_CATEGORY = "t";

    const string AddressSuffix = "/v1/user/avatar/";
    const int Port = 443;

    /// <summary>Real players have shorter ids. An id of this length or more is a placeholder player on one side of a match.</summary>
    const int LongId = 37;

    /// <summary>Chooses the size of all avatars by the machine's memory, whatever tier is requested.</summary>
    public bool overrideSize = true;

    readonly Dictionary<string, SpritesCacheController> caches = new() { [PERMANENT_CATEGORY] = new(-1), [TEMPORARY_CATEGORY] = new(200) };

    /// <summary>Placeholder players share one avatar per side; the key is whether they are teammates.</summary>
    readonly Dictionary<bool, string> longIdUrls = [];

    public Sprite? DefaultAvatar { get; set; }

    /// <summary>Looks a player's avatar up in the temporary cache, like <see cref="GetSpriteFromCache"/>.</summary>
    public Sprite? GetPlayerAvatarFromCache(string userId, bool isTeammate, Action<Sprite?>? received = null, SizeTier size = SizeTier.Normal) =>
        userId.Length == 0 ? DefaultAvatar : GetSpriteFromCache(GetAvatarUrl(userId, size, isTeammate), TEMPORARY_CATEGORY, received);

    /// <summary>
    /// Returns the sprite if it is cached. Otherwise returns null and calls the callback later, with the sprite or with null on
    /// failure. The next request retries a failed download.
    /// </summary>
    public Sprite? GetSpriteFromCache(string url, string category, Action<Sprite?>? received = null) => caches[category].Get(url, received);

    public bool SpriteIsCached(string url, string category) => caches[category].Contains(url);

    /// <summary>Callers that are waiting for a download are never called.</summary>
    public void ClearCache(string category) => caches[category].Clear();

    public int GetCacheSize(string category) => caches[category].CacheSize;

    /// <summary>Takes effect when the next sprite is stored.</summary>
    public void SetCacheSize(string category, int size) => caches[category].CacheSize = size;

    /// <summary>Call it when the player's avatar may have changed.</summary>
    public void RemovePlayerAvatarFromCache(string userId)
    {
        if (userId.Length == 0)
            return;
        foreach (var size in Enum.GetValues<SizeTier>())
            foreach (var cache in caches.Values)
            {
                cache.Remove(GetAvatarUrl(userId, size, isTeammate: true));
                cache.Remove(GetAvatarUrl(userId, size, isTeammate: false));
            }
    }

    /// <summary>In pixels.</summary>
    public int GetTextureSize(SizeTier size)
    {
        if (overrideSize)
            size = Device.Memory / (1 << 20) is > 0 and < 1500 ? SizeTier.Small : SizeTier.Normal;
        return size switch { SizeTier.Large => 480, SizeTier.Normal => 320, _ => 128 };
    }

    public string GetAvatarUrl(string userId, SizeTier size, bool isTeammate)
    {
        var user = $"https://{Network.Tcp?.Settings?.Address}:{Port}{AddressSuffix}{Uri.EscapeDataString(userId)}/";
        if (userId.Length < LongId)
            return $"{user}size/{GetTextureSize(size)}";
        if (!longIdUrls.TryGetValue(isTeammate, out var url))
            longIdUrls[isTeammate] = url = $"{user}opponent/{(isTeammate ? "false" : "true")}";
        return url;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        DefaultAvatar ??= new Sprite("default avatar", Ui.Look.Avatar.For("") with { Ring = default });
    }
}
