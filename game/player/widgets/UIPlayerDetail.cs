using Gridora.Core;

namespace Gridora.Player;

/// <summary>Identifies a player for a widget, with the value to show if the screen already has it.</summary>
public class PlayerDetailData(string id, string known) : BaseData
{
    public string Id { get; } = id;

    /// <summary>Empty if the widget must request the value.</summary>
    public string Known { get; } = known;
}

/// <summary>
/// Base class of the small widgets that show one attribute of a player. The local player's value is always available; another
/// player's is passed in by the screen or requested from the server.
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

    /// <summary>Called while the value is loading, or if there is none.</summary>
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
