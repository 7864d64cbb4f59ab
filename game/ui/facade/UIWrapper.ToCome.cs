namespace Gridora.Ui;

/// <summary>The placeholder shown for a screen that is not implemented yet.</summary>
public static partial class UIWrapper
{
    public static void OpenScreenToCome()
    {
        OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup("screen_on_its_way"));
    }
}
