using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Analytics;

/// <summary>Runs the analytics client while the game is in the foreground, and gives it its keys and ids. Without keys nothing is sent.</summary>
public sealed class GR_Orbisk : Component
{
    bool isSetup;
    bool userIdIsSet;
    bool sessionIdIsSet;

    /// <summary>Subscribes before the other features, so that the events which they raise at a login already have both ids.</summary>
    protected override void OnCreated()
    {
        InitializeOrbisk();
        Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);
        PlayerData.OnUserInfoReceive += OnUserInfoReceived;
    }

    protected override void OnUpdate() => Orbisk.Instance.Update();

    protected override void OnPaused(bool paused)
    {
        if (isSetup && paused)
            Orbisk.Instance.Stop();
        else if (isSetup)
            Orbisk.Instance.Start();
    }

    protected override void OnQuit() => Orbisk.Instance.Stop();

    void InitializeOrbisk()
    {
        var keys = Json.DeserializeMap(Files.ReadText(GameAddresses.CollectorKeysFile));
        if (keys?.GetValueOrDefault("apiKey") is not string { Length: > 0 } apiKey || keys.GetValueOrDefault("hmacKey") is not string hmacKey)
            return;
        Orbisk.Instance.Init(apiKey, hmacKey);
        if (!isSetup)
            Orbisk.Instance.Start();
        isSetup = true;
    }

    void OnCreateSessionMessageReceived(FromServer message)
    {
        if (message.CreateSessionResponse.LoginSuccess is not { UserInfo: { } user } login)
            return;
        // A world that was created after the game started has new keys.
        InitializeOrbisk();
        Orbisk.Instance.SessionId = login.AnalyticsSessionId;
        sessionIdIsSet = true;
        // Another user's session must not be reported under the previous user's id.
        userIdIsSet &= user.Id == Orbisk.Instance.UserId;
        OnCreateSession();
    }

    void OnUserInfoReceived(UserInfoData info)
    {
        Orbisk.Instance.UserId = info.UserId;
        userIdIsSet = true;
        OnCreateSession();
    }

    void OnCreateSession()
    {
        if (!userIdIsSet || !sessionIdIsSet)
            return;
        userIdIsSet = sessionIdIsSet = false;
        GR_Analytics.Instance?.OnCreateSession();
    }
}
