using System.Net;
using Microsoft.AspNetCore.Http;

namespace Gridora.Server;

/// <summary>
/// Refuses requests from web pages. A browser names the page in the Origin header; a page whose domain has been
/// rebound to the loopback address shows in the Host header.
/// </summary>
static class LocalRequests
{
    public static Task RefuseOthers(HttpContext context, RequestDelegate next)
    {
        var (host, origin) = (context.Request.Host, context.Request.Headers.Origin);
        if (IsLoopback(host.Host) && (origin.Count == 0 || origin == $"http://{host.Value}"))
            return next(context);

        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    static bool IsLoopback(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || (IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address));
}
