using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>What a page answered, or that it did not.</summary>
public sealed class HttpClientResponse
{
    /// <summary>The answer of a server that gave none.</summary>
    internal static HttpClientResponse Failure { get; } = new();

    HttpClientResponse() { }

    /// <summary>An answer that came from no server.</summary>
    public HttpClientResponse(byte[] data) => (Data, HasErrors) = (data, false);

    internal HttpClientResponse(HttpCall call)
    {
        Text = call.Text;
        Data = call.Bytes;
        Headers = call.ReplyHeaders;
        HasErrors = !call.Succeeded || Data.Length == 0;
    }

    public string Text { get; } = "";

    public byte[] Data { get; } = [];

    public IReadOnlyDictionary<string, string> Headers { get; } = new Dictionary<string, string>();

    public bool HasErrors { get; } = true;
}
