using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

public enum HttpRequestType
{
    Post,
    Get,
}

/// <summary>Sends HTTP requests to the game server and dispatches each response to the message that recognises it.</summary>
public sealed class NetworkHttpManager : BaseManager
{
    const int Attempts = 3;
    const int DefaultTimeOut = 30;

    /// <summary>A response goes to the first message that accepts it.</summary>
    readonly List<BaseHttpMessage> messages =
    [
        new JoinableTeamsHttpMessage(), new VisibleMatchesHttpMessage(), new GetLeaguesHttpMessage(), new GetOtherTeamProfileHttpMessage(),
        new GetMatchHttpMessage(),
    ];

    static int? CurrentConnection => Network.Tcp?.CurrentConnection;

    /// <summary>The server's host, including the scheme.</summary>
    public string HttpAddress { get; private set; } = "";

    public int HttpPort { get; private set; }

    /// <summary>The path prefix of all game data requests; may be empty.</summary>
    public string HttpEnv { get; private set; } = "";

    /// <summary>The base URL of all game data requests.</summary>
    public string CompleteEndPoint => $"{HttpAddress}:{HttpPort}{(HttpEnv.Length > 0 ? "/" : "")}{HttpEnv}";

    protected override void OnStarted()
    {
        // Like the TCP connection, falls back to the live server; the login cannot complete without HTTP.
        var server = ServerData.Current is { } chosen && (chosen.Url.Length > 0 || chosen.HttpHost.Length > 0) ? chosen : GameAddresses.Server;
        (HttpAddress, HttpPort, HttpEnv) = (server.HttpHost, server.HttpServerPort, server.Env);
    }

    /// <summary>Returns false if this instance is already there.</summary>
    public bool TryToAddMessage(BaseHttpMessage message)
    {
        if (messages.Contains(message))
            return false;
        messages.Add(message);
        return true;
    }

    /// <summary>Offers a response to the messages in order, until one accepts it. Returns false if none does.</summary>
    public bool ProcessMessages(HttpClientResponse response) => messages.Exists(message => message.Receive(response));

    public T? GetMessage<T>() where T : class => messages.OfType<T>().FirstOrDefault();

    /// <summary>Makes up to three attempts. The callback receives the response, with <c>HasErrors</c> set on failure.</summary>
    public Routine SendRequest(
        string address, Action<HttpClientResponse>? callback = null, HttpRequestType type = HttpRequestType.Get,
        (string Name, string Value)? header = null) =>
        StartRoutine(Request(address, callback, type, header));

    /// <summary>
    /// Requests game data, again and again if the server fails. The response is delivered only on the connection on which it was requested.
    /// </summary>
    /// <param name="path">Relative to <see cref="CompleteEndPoint"/>.</param>
    /// <param name="outlastsConnection">Whether the request is repeated on the next connection, if this one ends first.</param>
    /// <param name="refused">Called if the server responds, but without the requested data.</param>
    /// <returns>The request. If it is stopped, its response is discarded.</returns>
    internal Routine RequestGameData(string path, bool outlastsConnection, Action? refused) =>
        StartRoutine(GameDataRequest(path, outlastsConnection, refused));

    static HttpCall PostEmptyForm(string address) =>
        HttpCall.Post(address, "--form--\r\n"u8.ToArray(), "multipart/form-data; boundary=form");

    IEnumerator GameDataRequest(string path, bool outlastsConnection, Action? refused)
    {
        var retryDelays = new GenericIntervalData(0.75f, 2, 4, 8, 16);
        var connection = CurrentConnection;
        while (outlastsConnection || (connection is not null && connection == CurrentConnection))
        {
            while (CurrentConnection is null)
                yield return null;
            connection = CurrentConnection;
            var response = HttpClientResponse.Failure;
            yield return Fetch(CompleteEndPoint + path, HttpRequestType.Get, ("accept", "binary/octet"), result => response = result);
            if (response is { HasErrors: true, IsRefusal: false })
            {
                retryDelays.TryToSelectNext();
                yield return Wait.Seconds(retryDelays.Seconds);
            }
            else if (connection == CurrentConnection)
            {
                if (!ProcessMessages(response))
                    refused?.Invoke();
                yield break;
            }
        }
    }

    IEnumerator Request(string address, Action<HttpClientResponse>? callback, HttpRequestType type, (string Name, string Value)? header)
    {
        var response = HttpClientResponse.Failure;
        yield return Fetch(address, type, header, result => response = result);
        Guarded.Raise(callback, response);
        ProcessMessages(response);
    }

    static IEnumerator Fetch(string address, HttpRequestType type, (string Name, string Value)? header, Action<HttpClientResponse> ended)
    {
        var response = HttpClientResponse.Failure;
        for (var attempt = 0; attempt < Attempts && response.HasErrors; attempt++)
        {
            if (attempt > 0)
                yield return Wait.EndOfFrame;
            var call = type == HttpRequestType.Get ? HttpCall.Get(address) : PostEmptyForm(address);
            if (header is { } own)
                call.Headers[own.Name] = own.Value;
            call.TimeOut = ConfigurationManager.Handler<GenericsReader>().GetInt("webRequestTimeoutSeconds", DefaultTimeOut);
            yield return call.Send();
            response = new HttpClientResponse(call);
        }

        ended(response);
    }
}
