using Gridora.Core;

namespace Gridora.Player;

/// <summary>Names a player to a widget, with what the screen knows already.</summary>
public class PlayerDetailData(string id, string known) : BaseData
{
    public string Id { get; } = id;

    /// <summary>Empty when the widget has to find it out.</summary>
    public string Known { get; } = known;
}

/// <summary>
/// Base of the small widgets that show one thing of a player. The own player's is always at hand; another's is taken from
/// the screen, or asked for.
/// </summary>
public abstract class UIPlayerDetail : UIModule
{
    string? userId;

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    public override void Setup(BaseData? data)
    {
        StopWaiting();
        userId = (data as PlayerDetailData)?.Id;
        var known = data is not PlayerDetailData player ? "" : player.Id == PlayerData.UserInfo.UserId ? GetOwn() : player.Known;
        if (known.Length > 0)
        {
            Show(known);
            return;
        }

        ShowNothing();
        if (string.IsNullOrEmpty(userId) || Players is not { } players)
            return;
        players.OnOtherUserInfoDataRetrieved += OnRetrieved;
        players.RequestOtherPlayerInfoData(userId);
    }

    protected abstract string GetOwn();

    protected abstract string Get(OtherUserInfoData player);

    protected abstract void Show(string value);

    /// <summary>While it is not known, or when it does not exist.</summary>
    protected abstract void ShowNothing();

    protected override void OnDestroyed() => StopWaiting();

    void OnRetrieved(OtherUserInfoData player)
    {
        if (player.Id != userId)
            return;
        StopWaiting();
        Show(Get(player));
    }

    void StopWaiting() => Players?.OnOtherUserInfoDataRetrieved -= OnRetrieved;
}
