/*
 * Answers GET and HEAD requests for bundle files from the data folder, and lets the switchboard
 * make them fail on purpose. The switchboard sets one fault and prefix through world.Do, and each
 * request reads them the same way together with the world's time. Waiting and file access happen
 * after that call, outside it.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Gridora.Server;

/// <summary>Serves the content bundles: per category a manifest named like the category, and each bundle with its text manifest.</summary>
sealed class BundlesFeature : Feature
{
    /// <summary>Applies to the files whose names begin with the prefix.</summary>
    (BundleFault Fault, string Prefix) failure = (BundleFault.None, "");

    public override void MapRoutes(IEndpointRouteBuilder routes, World world) =>
        routes.MapMethods("/bundles/v1/{category}/{**file}", [HttpMethods.Get, HttpMethods.Head], context => Serve(context, world));

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world) =>
        board.MapPost("/bundles", (BundleFault fault, string? prefix) => world.Do(() => { failure = (fault, prefix ?? ""); }));

    async Task Serve(HttpContext context, World world)
    {
        var (category, file) = ($"{context.GetRouteValue("category")}", $"{context.GetRouteValue("file")}");
        // The prefix is compared, case-sensitively, with the path after the category.
        var (now, fault) = world.Do(() => (world.Now, file.StartsWith(failure.Prefix, StringComparison.Ordinal) ? failure.Fault : BundleFault.None));
        if (fault == BundleFault.Hang)
        {
            var stopping = context.RequestServices.GetRequiredService<IHostApplicationLifetime>().ApplicationStopping;
            using var ended = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, stopping);
            // Ends when the client gives up or the server stops, so a hanging request does not
            // hold up a shutdown. SuppressThrowing turns the cancellation into a normal return,
            // and the code goes on to the status below.
            await Task.Delay(Timeout.Infinite, ended.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }

        if (fault is BundleFault.Error or BundleFault.Hang)
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        else if (fault == BundleFault.NotFound || Find(world.Options, category, file, now) is not { } path)
            context.Response.StatusCode = StatusCodes.Status404NotFound;
        else
        {
            var bytes = await File.ReadAllBytesAsync(path);
            // The content length is that of the cut body: of 1001 bytes, 500 are sent and
            // announced. The response is complete as HTTP, and only the content shows the damage.
            var body = bytes.AsMemory(0, fault == BundleFault.Truncate ? bytes.Length / 2 : bytes.Length);
            (context.Response.ContentType, context.Response.ContentLength) = ("application/octet-stream", body.Length);
            await context.Response.Body.WriteAsync(body);
        }
    }

    static string? Find(ServerOptions options, string category, string file, DateTimeOffset now)
    {
        // Both names come from a URL; reject path traversal.
        if ($"{category}/{file}".Split('/', '\\').Any(part => part is "" or "." or ".." || part.Contains(':')))
            return null;
        var folder = Path.Combine(options.DataFolder, "bundles", category);
        // Only for the manifest, so that the bundles which a client fetches next still match it.
        if (file == category)
            options.PackBundles?.Invoke(folder, now);
        // Checked after packing, so that a manifest written by that call is found.
        return Path.Combine(folder, file) is var path && File.Exists(path) ? path : null;
    }
}
