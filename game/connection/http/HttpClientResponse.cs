using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>The result of an HTTP request, successful or not.</summary>
public sealed class HttpClientResponse
{
    /// <summary>The result of a request that got no usable response.</summary>
    internal static HttpClientResponse Failure { get; } = new();

    HttpClientResponse() { }

    /// <summary>Creates a response from local data.</summary>
    public HttpClientResponse(byte[] data) => (Data, HasErrors) = (data, false);

    /// <summary>The content of an error page is left out.</summary>
    internal HttpClientResponse(HttpCall call)
    {
        IsRefusal = call.Status is >= 400 and < 500;
        if (!call.Succeeded)
            return;
        Text = call.Text;
        Data = call.Bytes;
        Headers = call.ReplyHeaders;
        HasErrors = false;
    }

    public string Text { get; } = "";

    public byte[] Data { get; } = [];

    public IReadOnlyDictionary<string, string> Headers { get; } = new Dictionary<string, string>();

    public bool HasErrors { get; } = true;

    /// <summary>Whether the server rejects the request itself (status 4xx), so that repeating it later is pointless.</summary>
    internal bool IsRefusal { get; }
}
