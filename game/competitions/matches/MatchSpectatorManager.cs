using Gridora.Connection;
using Gridora.Core;
using Varnu.Tournaments;
using Action = System.Action;

namespace Gridora.Competitions;

/// <summary>Tracks the match that the player only spectates: another team's match, or a finished one.</summary>
public sealed class MatchSpectatorManager : BaseManager
{
    public event Action? OnSpectateRequestSent;

    public event Action<MatchStatus>? OnSpectateMatchSuccess;

    public event Action? OnSpectateMatchFailure;

    /// <summary>Empty when no match is spectated.</summary>
    public string SpectatedMatchId { get; private set; } = "";

    public bool IsActuallySpectating => SpectatedMatchId.Length > 0;

    /// <summary>The most recently spectated match.</summary>
    public MatchData? CurrentMatch { get; private set; }

    /// <summary>Requests the status of the most recently spectated match again.</summary>
    public void RequestMatchStatus() => RequestMatchStatus(CurrentMatch);

    /// <summary>Does nothing without a match.</summary>
    public void RequestMatchStatus(MatchData? match)
    {
        if (match is not { Id.Length: > 0 })
            return;
        CurrentMatch = match;
        SpectatedMatchId = match.Id;
        Network.GetMessage<GetMatchHttpMessage>()?.Send(match.Id);
        OnSpectateRequestSent?.Invoke();
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SubscribeMatchMessage>(_ => SpectatedMatchId = "");
        Network.SubscribeToResponse<SpectateMatchMessage>(m =>
        {
            if (m.SubscribeMatchResponse.SubscribedMatch.MatchStatus is not { } status)
                return;
            OnSpectateMatchSuccess?.Invoke(status);
            SpectatedMatchId = "";
        });
        Network.SubscribeToResponse<GetMatchHttpMessage>(OnStatusReceived);
    }

    void OnStatusReceived(HttpClientResponse response)
    {
        if (Network.GetMessage<GetMatchHttpMessage>()?.Parse(response.Data)?.Success?.MatchStatus is { } status)
        {
            OnSpectateMatchSuccess?.Invoke(status);
            return;
        }

        OnSpectateMatchFailure?.Invoke();
        SpectatedMatchId = "";
    }
}
