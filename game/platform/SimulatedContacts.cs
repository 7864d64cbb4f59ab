using Gridora.Connection;
using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>Stands in for the people who receive a shared link. The local server lets them join the game.</summary>
public static class SimulatedContacts
{
    const float TimeOut = 10;

    /// <summary>Lets one of the social user's contacts follow an invitation link. The callback tells whether somebody did.</summary>
    public static void Follow(string link, Action<bool> callback)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out var address))
        {
            callback(false);
            return;
        }

        // Whatever host the link names, nothing is sent to anybody but the game's server.
        var server = ServerData.Current ?? GameAddresses.Server;
        var call = HttpCall.Post($"{server.HttpHost}:{server.HttpServerPort}/invite{address.Query}", []);
        call.Headers["Authorization"] = "Bearer " + new SimulatedFacebookSdk().AccessToken;
        call.TimeOut = TimeOut;
        call.Ended = _ => callback(call.Succeeded);
        call.Send();
    }
}
