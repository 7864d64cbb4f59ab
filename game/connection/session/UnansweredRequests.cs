namespace Gridora.Connection;

/// <summary>
/// The requests that the player must not lose with the connection. Each is held until it is answered, and sent again in the player's
/// next session. The server has to execute them only once, because it may have been the reply that was lost.
/// </summary>
sealed class UnansweredRequests
{
    readonly List<(FromClient Request, Predicate<FromServer> IsAnswer)> requests = [];
    string userId = "";

    public IReadOnlyList<FromClient> All => [.. requests.Select(held => held.Request)];

    public void Add(FromClient request, Predicate<FromServer> isAnswer)
    {
        if (!requests.Exists(held => held.Request.Equals(request)))
            requests.Add((request, isAnswer));
    }

    public void OnMessageReceived(FromServer message)
    {
        // The server answers in the order of the requests. A loop, since a lambda would allocate memory for every message.
        for (var i = 0; i < requests.Count; i++)
            if (requests[i].IsAnswer(message))
            {
                requests.RemoveAt(i);
                break;
            }

        if (message.CreateSessionResponse?.LoginSuccess?.UserInfo?.Id is not { } id)
            return;
        if (id != userId)
            requests.Clear();
        userId = id;
    }
}
