using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Services;

/// <summary>Reads the link that the game was opened with, and follows it when the player's profile has arrived.</summary>
public sealed class GR_OpenAppLinks : BaseManager
{
    AppLinkData data = AppLinkData.Empty;

    public static GR_OpenAppLinks? Instance => Managers.Get<GR_OpenAppLinks>();

    /// <summary>The last link that was read; empty if there was none. It may contain a token, so do not log it.</summary>
    public string OpenAppUrl { get; private set; } = "";

    protected override void OnStarted()
    {
        SubscribeUntilDisabled(() => PlayerData.OnUserInfoReceive += Process, () => PlayerData.OnUserInfoReceive -= Process);
        Read();
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            Read();
    }

    static DeepLinkDestinationData DestinationOf(string pageName) => pageName switch
    {
        "ShopPopup" => new(DestinationPopup: LinkDestinationPopup.Shop),
        "SocialPopup" => new(DestinationPopup: LinkDestinationPopup.Friends),
        "LeaguesPage" => new(LinkDestinationPage.Competitions),
        "ActionsPage" => new(LinkDestinationPage.Actions),
        "NotificationsPage" => new(LinkDestinationPage.Notifications),
        "ClubPage" => new(LinkDestinationPage.Club),
        _ => new(),
    };

    void Read()
    {
        OpenAppUrl = Utils.AppLinks.AppLinkReward ?? "";
        var parsed = AppLinkData.Parse(OpenAppUrl);
        if (OpenAppUrl.Length > 0 && parsed is not { Parameters.Count: > 0 })
            Log.Warning("The link that the game was opened with is malformed, and is ignored");
        data = parsed ?? AppLinkData.Empty;
    }

    /// <summary>A link whose reward gets no answer stays with the platform, and is processed again with the next profile.</summary>
    void Process(UserInfoData profile)
    {
        var (link, isDeferred) = (OpenAppUrl, false);
        foreach (var (key, value) in data.Parameters)
            if (key == "openPage")
                Managers.Get<AppLinksManager>()?.SetDeepLinkDestinationData(DestinationOf(value));
            else if (key == "reward")
            {
                isDeferred = true;
                RequestAppLinkReward.Execute(value, () => InvalidateAppLink(link));
            }

        if (!isDeferred)
            InvalidateAppLink(link);
    }

    /// <summary>A newer link that has arrived in the meantime is kept.</summary>
    void InvalidateAppLink(string link)
    {
        if (Utils.AppLinks.AppLinkReward == link)
            Utils.AppLinks.InvalidateAppLinkReward();
        if (OpenAppUrl == link)
            data = AppLinkData.Empty;
    }
}
