/*
 * Turns the LoginData that GR_LoginFlow has prepared into the request that opens a session.
 * Device, version and language are filled in for every login, the notification context only if a
 * notification launched the game, and the credentials go into either Guest or Account.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications.Local;
using Varnu.Lobby;

namespace Gridora.Login;

/// <summary>Builds the first message of a connection, with the player's credentials and the device information.</summary>
static class CreateSessionRequestBuilder
{
    const string DefaultLanguage = "GB";

    public static CreateSessionRequest Build(LoginData login)
    {
        var device = Utils.General.UserId;
        // Null without a text manager. Null and empty both fall back to DefaultLanguage below.
        var language = Managers.Get<ITexts>()?.GetCurrentLanguageId();
        var request = new CreateSessionRequest
        {
            ClientVersion = Managers.Get<GR_VersionManager>()!.ClientVersion,
            Platform = UserPlatform.GooglePlay,
            DeviceInfo = new() { DeviceId = device, Openuid = device, Iad = device, DeviceName = $"{Device.Platform}+{Device.Model}+{Device.System}" },
            Locale = new() { LanguageCode = string.IsNullOrEmpty(language) ? DefaultLanguage : language, RegionCode = Utils.General.LocaleLanguage },
        };
        if (GR_LaunchingNotifications.Instance?.LaunchingNotification is { } launch)
            request.NotificationContext = new()
            {
                Type = launch.NotificationOrigin switch
                {
                    LaunchOrigin.Local => NotificationContext.Types.Type.Local,
                    LaunchOrigin.Remote => NotificationContext.Types.Type.Server,
                    _ => NotificationContext.Types.Type.Other,
                },
                EntryPoint = launch.MessageId,
            };
        // A guest is identified by one token. For the other sources AuthToken may be empty,
        // because GR_LoginFlow.ServerLogin leaves it out when it has a refresh token.
        if (login.IdSource == IdSource.Guest)
            request.Guest = new() { AuthToken = login.AuthenticationToken };
        else
            request.Account = new()
            {
                Realm = LinkAccountMessage.GetRealm(login.IdSource),
                AuthToken = login.AuthenticationToken,
                AlternateToken = login.AlternateToken,
                RefreshToken = login.RefreshToken,
            };
        return request;
    }
}
