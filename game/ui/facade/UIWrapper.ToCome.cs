namespace Gridora.Ui;

/// <summary>What opens in place of a screen that is not in the game yet.</summary>
public static partial class UIWrapper
{
    public static void OpenScreenToCome()
    {
        OpenPopup<UIGenericFeedbackPopup>();
        (CurrentPopup as UIGenericFeedbackPopup)?.Setup("screen_on_its_way");
    }
}
