using Gridora.Engine;

namespace Gridora.Player;

public sealed class PlayerNameData(string id, string name = "") : PlayerDetailData(id, name);

public sealed class UIPlayerName : UIPlayerDetail
{
    /// <summary>The smallest share of the font size at which a name keeps all its words.</summary>
    const float SmallestWithAllWords = 0.8f;

    public UILoadableLabel label = null!;

    /// <summary>Whether a name that does not fit is reduced to its first word, instead of shrinking further.</summary>
    public bool shortensToFirstWord;

    protected override string GetOwn() => PlayerData.UserInfo.DisplayName;

    protected override string Get(OtherUserInfoData player) => player.DisplayName;

    /// <summary>Escapes markup, so that a player's name is shown literally.</summary>
    protected override void Show(string value)
    {
        label.Show(RichText.Plain(value));
        var text = label.text.GetTMP();
        if (shortensToFirstWord && text.Layout.Size < text.Style.Size * SmallestWithAllWords)
            label.Show(RichText.Plain(value.Split(' ')[0]));
    }

    protected override void ShowNothing() => label.Wait();
}
