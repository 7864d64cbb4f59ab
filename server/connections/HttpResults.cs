using Google.Protobuf;
using Microsoft.AspNetCore.Http;

namespace Gridora.Server;

/// <summary>HTTP responses in the forms that the client reads.</summary>
static class HttpResults
{
    /// <summary>A protobuf body. The client picks the parser by the "decoder" header, not by the URL it requested.</summary>
    public static IResult GameData(HttpContext context, string decoder, IMessage? message)
    {
        if (message == null)
            return Results.StatusCode(StatusCodes.Status503ServiceUnavailable);
        context.Response.Headers["decoder"] = decoder;
        return Results.Bytes(message.ToByteArray(), "binary/octet");
    }

    public static IResult Json(string text) => Results.Text(text, "application/json");
}
