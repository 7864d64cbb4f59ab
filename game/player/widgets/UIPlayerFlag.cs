/*
 * Turns a country code into a flag image; UIPlayerDetail decides whether the code comes from the
 * local player, the screen or a request.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

public sealed class PlayerFlagData(string id, string country = "") : PlayerDetailData(id, country);

/// <summary>The flag of a player's country. A country without one shows none.</summary>
public sealed class UIPlayerFlag : UIPlayerDetail
{
    public Image flag = null!;

    protected override string GetOwn() => PlayerData.UserInfo.CountryCode;

    protected override string Get(OtherUserInfoData player) => player.CountryCode;

    protected override void Show(string value)
    {
        var isThere = DatabaseRequester.FlagRequest.TryGetFlag(value, out var sprite);
        // A failed lookup clears and hides the image, so no earlier flag remains.
        flag.Sprite = isThere ? sprite : null;
        flag.Enabled = isThere;
    }

    protected override void ShowNothing() => Show("");
}
