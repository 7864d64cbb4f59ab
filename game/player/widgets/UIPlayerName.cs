using Gridora.Engine;

namespace Gridora.Player;

public sealed class PlayerNameData(string id, string name = "") : PlayerDetailData(id, name);

public sealed class UIPlayerName : UIPlayerDetail
{
    public UILoadableLabel label = null!;

    /// <summary>Whether a name that does not fit is reduced to its first word, instead of ending in an ellipsis.</summary>
    public bool shortensToFirstWord;

    protected override string GetOwn() => PlayerData.UserInfo.DisplayName;

    protected override string Get(OtherUserInfoData player) => player.DisplayName;

    /// <summary>Escapes markup, so that a player's name is shown literally.</summary>
    protected override void Show(string value)
    {
        label.Show(RichText.Plain(value));
        if (shortensToFirstWord && label.text.GetTMP().Layout.IsCut)
            label.Show(RichText.Plain(value.Split(' ')[0]));
    }

    protected override void ShowNothing() => label.Wait();
}
