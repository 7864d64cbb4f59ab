using System.Collections;
using System.Numerics;
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>
/// Shows one message over the field for a few seconds. A new one replaces it at once. While a result is shown there, the latest waits.
/// </summary>
public sealed class UIToastItemInGamePopup : Component
{
    /// <summary>The distance from the toast's usual place, over the back row of pins, to its place over the front row.</summary>
    const float FrontRowOffset = 250;

    const float SlideSpeed = 12;

    /// <summary>A message that had to wait for longer than this is no longer news.</summary>
    const float LongestWait = 30;

    public ClipPlayer anim = null!;
    public Clip enterAnimation = null!;
    public Clip exitAnimation = null!;

    /// <summary>The visible toast; inactive between messages.</summary>
    public Node panel = null!;

    public Image countDownBar = null!;
    public UIButtonWrapper dismissButton = null!;
    public UISlotChatNotification chatNotificationItem = null!;
    public UITutorialSlotGiftNotification giftNotificationItem = null!;
    public UITutorialSlotHelmetNotification helmetNotificationItem = null!;

    /// <summary>The toast keeps clear of the player's pin on this field.</summary>
    public UITrainingScrimmageIndicator trainingField = null!;

    public UIActionResultContainer result = null!;

    Vector2 usualPosition;
    Routine? waiting;
    Routine? waitCoroutine;
    Routine? exitCoroutine;

    Vector2 WantedPosition => usualPosition - new Vector2(0, trainingField.IsOwnPinInBackRow ? FrontRowOffset : 0);

    public void SetupNewChatItem(ChatData message)
    {
        if (UISlotChatNotification.Accepts(message))
            Show(chatNotificationItem, chatNotificationItem.GetNotificationActiveTime(message), () => chatNotificationItem.Setup(message));
    }

    public void SetupNewGiftItem(string senderId, string senderName, string productId, uint quantity) => Show(
        giftNotificationItem, giftNotificationItem.standardWaitTime, () => giftNotificationItem.Setup(senderId, senderName, productId, quantity));

    public void SetupNewHelmetItem(string senderId, string productId, int delta)
    {
        if (delta <= 0 && productId.Contains(ProductIds.Defence))
            Show(helmetNotificationItem, helmetNotificationItem.standardWaitTime, () => helmetNotificationItem.Setup(senderId));
    }

    public void DismissMessage(bool animation)
    {
        var wasCounting = waitCoroutine.IsRunning();
        Stop(waitCoroutine);
        Stop(exitCoroutine);
        anim.Stop();
        if (animation && wasCounting)
            exitCoroutine = StartRoutine(Exit());
        else
        {
            countDownBar.Amount = 0;
            panel.SetActive(false);
        }
    }

    protected override void OnCreated()
    {
        usualPosition = Rect.Position;
        dismissButton.AddListener(() => DismissMessage(animation: true));
    }

    protected override void OnEnabled() => DismissMessage(animation: false);

    protected override void OnUpdate()
    {
        if (panel.ActiveSelf && Vector2.Distance(Rect.Position, WantedPosition) > 1)
            Rect.Position = Vector2.Lerp(Rect.Position, WantedPosition, Math.Min(1, Time.Delta * SlideSpeed));
    }

    void Show(Component item, float activeTime, Action fill)
    {
        Stop(waiting);
        waiting = StartRoutine(ShowAfterResult(item, activeTime, fill));
    }

    /// <summary>A play's own result stays until the player enters another play, perhaps after a look at the chat.</summary>
    IEnumerator ShowAfterResult(Component item, float activeTime, Action fill)
    {
        var start = Time.Real;
        while (result.IsShown)
        {
            if (GR_ChatManager.IsChatOpen || Time.Real - start > LongestWait)
                yield break;
            yield return null;
        }

        Enter(item, activeTime);
        fill();
    }

    void Enter(Component item, float activeTime)
    {
        DismissMessage(animation: false);
        foreach (var layout in new Component[] { chatNotificationItem, giftNotificationItem, helmetNotificationItem })
            layout.Node.SetActive(layout == item);
        Rect.Position = WantedPosition;
        panel.SetActive(true);
        anim.Play(enterAnimation);
        anim.Sample();
        waitCoroutine = StartRoutine(ActiveTimeCountdown(activeTime));
    }

    IEnumerator ActiveTimeCountdown(float activeTime)
    {
        yield return Wait.Seconds(enterAnimation.Length);
        yield return Tween.Over(activeTime, progress => countDownBar.Amount = progress);
        DismissMessage(animation: true);
    }

    IEnumerator Exit()
    {
        anim.Play(exitAnimation);
        yield return Wait.Seconds(exitAnimation.Length);
        panel.SetActive(false);
    }
}
