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

    internal HttpClientResponse(HttpCall call)
    {
        Text = call.Text;
        Data = call.Bytes;
        Headers = call.ReplyHeaders;
        HasErrors = !call.Succeeded;
    }

    public string Text { get; } = "";

    public byte[] Data { get; } = [];

    public IReadOnlyDictionary<string, string> Headers { get; } = new Dictionary<string, string>();

    public bool HasErrors { get; } = true;
}
