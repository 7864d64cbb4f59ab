/*
 * Fills a tip's row with its texts and either the tip's own icon and a clock or the default bulb.
 * Setup keeps the time, from which Refresh works out the age again.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Chat;

public sealed class UIChatItemTip : UIBaseItem
{
    public LocalizedRichText title = null!;
    public LocalizedRichText description = null!;
    public LocalizedRichText timeStamp = null!;
    public Image icon = null!;

    /// <summary>Shown if the tip has no icon of its own.</summary>
    public Node bulbIcon = null!;
    public Node timerIcon = null!;

    DateTime time;

    public string MessageId { get; private set; } = "";

    public override void Setup(IListItemData item, int index)
    {
        if (item is not ChatDataReceivedTip tip)
            return;
        (MessageId, time) = (tip.MessageId, tip.TimeStamp);
        title.SetLocalizationId(tip.TipTitle);
        description.SetLocalizationId(tip.MessageContent);
        // The name may match no sprite; then the bulb takes the icon's place and the clock is
        // hidden as well.
        var hasIcon = DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(tip.TipCustomIconName, out var sprite);
        icon.Sprite = sprite;
        icon.Node.SetActive(hasIcon);
        timerIcon.SetActive(hasIcon);
        bulbIcon.SetActive(!hasIcon);
        Refresh();
    }

    /// <summary>Updates the time label.</summary>
    public void Refresh() => timeStamp.ShowAge(time);
}
