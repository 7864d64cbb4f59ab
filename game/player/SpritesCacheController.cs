using Gridora.Engine;

namespace Gridora.Player;

/// <summary>Downloads sprites and caches the most recently used ones by URL. Concurrent requests for a URL share one download.</summary>
sealed class SpritesCacheController(int cacheSize)
{
    const float TimeOut = 20;

    /// <summary>The server sends an image of at most this many pixels a side for a missing avatar.</summary>
    const int MaxPlaceholderSize = 8;

    /// <summary>Ordered from the least to the most recently used.</summary>
    readonly OrderedDictionary<string, Sprite> sprites = [];

    /// <summary>The callbacks that wait for each download, by URL.</summary>
    readonly Dictionary<string, Action<Sprite?>?> pendingRequests = [];

    /// <summary>0 or less means unbounded.</summary>
    public int CacheSize { get; set; } = cacheSize;

    public Sprite? Get(string url, Action<Sprite?>? received)
    {
        if (sprites.Remove(url, out var known))
        {
            sprites.Add(url, known);
            return known;
        }

        var isPending = pendingRequests.TryGetValue(url, out var waiting);
        pendingRequests[url] = waiting + received;
        if (!isPending)
        {
            var call = HttpCall.Get(url);
            call.TimeOut = TimeOut;
            call.Ended = ended => OnDownloaded(url, ended);
            call.Send();
        }

        return null;
    }

    public bool Contains(string url) => sprites.ContainsKey(url);

    public void Remove(string url) => sprites.Remove(url);

    public void Clear()
    {
        sprites.Clear();
        pendingRequests.Clear();
    }

    void OnDownloaded(string url, HttpCall call)
    {
        var image = call.Succeeded ? call.ReadImage() : null;
        var sprite = image is not null && Math.Max(image.Width, image.Height) > MaxPlaceholderSize ? new Sprite("avatar", image) : null;
        if (sprite is not null && sprites.TryAdd(url, sprite))
            // Not disposed: widgets may still show it, and its memory is freed with the last reference.
            while (CacheSize > 0 && sprites.Count > CacheSize)
                sprites.RemoveAt(0);
        if (pendingRequests.Remove(url, out var waiting))
            waiting?.Invoke(sprite);
    }
}
