using System.Collections;
using System.Numerics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>
/// The ball-shaped spin button. It tells taps from holds and runs the auto-attack, but only raises events: the play screen decides
/// whether a spin starts.
/// </summary>
public sealed class UIAttackButton : Component, IPointerDown, IPointerUp, IPointerExit
{
    public enum Status { Active, Pressed, AutoActivated, Paused, Locked }

    public enum Event { OnAttackButtonFullyDown, OnAttackButtonBlocked }

    internal const float TitleSize = 112;

    /// <summary>The part that moves. The hit area stays in place.</summary>
    public Node button = null!;

    /// <summary>The glow around the idle button.</summary>
    public Node swooshEffectGroup = null!;

    /// <summary>The pulsing glow during auto-attack.</summary>
    public Node autoEffectGroup = null!;

    public LocalizedRichText attackText = null!;
    public LocalizedRichText descriptionText = null!;
    public UIGrayScale uiGrayScaleHandler = null!;

    public float autoActivatedHoldSeconds = 1;

    /// <summary>The duration of one leg of a movement.</summary>
    public float buttonAnimationTime = 0.1f;

    /// <summary>A hold longer than this raises <see cref="OnClick"/> when it ends.</summary>
    public float timeThresholdBeforeAttack = 0.5f;

    /// <summary>How far the pressed button travels upwards; negative to sink.</summary>
    public int animationDelta = 1;

    bool mouseHold;
    bool hasLimitedPressFunctionality;
    Routine? currentAnimation;
    Routine? holdWatcher;
    Vector2 initialPosition;

    /// <summary>Raised by a hold, and in every frame of auto-attack.</summary>
    public Action? OnClick { get; set; }

    /// <summary>Raised when the pointer goes down, before the status changes.</summary>
    public Action? OnAttackButtonPress { get; set; }

    public event Action? OnAttackButtonRelease;

    public Status CurrentStatus
    {
        get;
        set
        {
            if (field == value && value != Status.Active)
                return;
            field = value;
            Enter(value);
            RefreshButtonText();
            CheckButtonGrayScale();
        }
    }

    /// <summary>Whether the player helps in a play that others own.</summary>
    public bool IsAssist
    {
        get;
        set
        {
            field = value;
            RefreshButtonText();
        }
    }

    public bool IsAutoAttackEnabled => CurrentStatus == Status.AutoActivated;

    static int AcademyIndex => Managers.Get<TrainingManager>()?.GetNormalizedTrainingTutorialIdx() ?? 0;

    /// <summary>The tutorial introduces auto-attack in its last training.</summary>
    static bool IsAutoAttackUnlocked =>
        GR_TutorialManager.Running is null || Databases.GetSetting<TrainingTutorialSettings>().TrainingMatches.Count == AcademyIndex + 1;

    Vector2 AutoAttackPosition => initialPosition + new Vector2(0, animationDelta);
    Vector2 MidPosition => initialPosition + new Vector2(0, animationDelta / 3);

    /// <summary>A paused auto-attack stays paused when interaction is allowed.</summary>
    public void AllowButtonInteraction(bool allow)
    {
        if (!allow)
            CurrentStatus = Status.Locked;
        else if (CurrentStatus != Status.Paused)
            CurrentStatus = Status.Active;
    }

    public void StopAutoAttack(bool forceUnpause)
    {
        if (IsAutoAttackEnabled || (forceUnpause && CurrentStatus == Status.Paused))
            CurrentStatus = Status.Active;
    }

    /// <summary>Ends a press as if the pointer had been lifted, so that it cannot switch auto-attack on.</summary>
    public void CancelHold()
    {
        mouseHold = false;
        Stop(holdWatcher);
    }

    public void PauseAutoAttack()
    {
        if (IsAutoAttackEnabled)
            CurrentStatus = Status.Paused;
    }

    public void UnpauseAutoAttack()
    {
        if (CurrentStatus == Status.Paused)
            CurrentStatus = Status.AutoActivated;
    }

    /// <summary>Makes the next press a short bump that cannot become a hold.</summary>
    public void SetLimitedButtonFunctionality(bool limited) => hasLimitedPressFunctionality = limited;

    public void SetButtonPosition(Vector2 position) => button.Rect.Position = position;

    public void EnableSwooshEffect(bool enable) => swooshEffectGroup.SetActive(enable);

    public void CheckButtonGrayScale() => uiGrayScaleHandler.SetGrayScale(CurrentStatus == Status.Locked);

    public void RefreshButtonText()
    {
        if (CurrentStatus == Status.Paused)
            return;
        if (IsAutoAttackEnabled)
            SetTexts("action_stop", "slots_hold");
        else if (Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() == true)
            SetTexts("action_train", GR_TutorialManager.Running is not null && AcademyIndex < 2 ? "" : "slot_hold_training");
        else if (GR_TutorialManager.Running is { IsMinimalFtueEnabled: true })
            SetTexts(IsAssist ? "action_assist" : "action_attack", "");
        else if (IsAssist)
            SetTexts("action_assist", "slot_hold_assist");
        else
            SetTexts("action_attack", "slots_hold");
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (CurrentStatus is Status.Pressed or Status.Locked)
            return;
        OnAttackButtonPress?.Invoke();
        if (CurrentStatus is Status.AutoActivated or Status.Paused)
            StopAutoAttack(forceUnpause: true);
        else if (CurrentStatus == Status.Active)
        {
            mouseHold = true;
            CurrentStatus = Status.Pressed;
        }
    }

    public void OnPointerUp(PointerEvent pointer) => mouseHold = false;

    public void OnPointerExit(PointerEvent pointer) => mouseHold = false;

    protected override void OnCreated() => initialPosition = button.Rect.Position;

    protected override void OnEnabled() => this.FollowLanguage(RefreshButtonText);

    protected override void OnStarted()
    {
        // The screen may have been shown, and have locked the button, in the frame of its creation.
        if (CurrentStatus == Status.Active)
            CurrentStatus = Status.Active;
    }

    void SetTexts([Names(NamesAttribute.Text)] string attackId, [Names(NamesAttribute.Text)] string descriptionId)
    {
        // Arabic and Japanese letters reach below the line, into the description.
        var text = attackText.GetTMP();
        var size = TitleSize * Fonts.Language switch { "ar" => 0.66f, "ja" => 0.8f, _ => 1 };
        text.Style = text.Style with { Size = size, MinSize = size * 0.7f };
        attackText.SetLocalizationId(attackId);
        if (descriptionId.Length == 0)
            descriptionText.Text = "";
        else
            descriptionText.SetLocalizationId(descriptionId);
    }

    void Enter(Status status)
    {
        autoEffectGroup.SetActive(status == Status.AutoActivated);
        switch (status)
        {
            case Status.Active or Status.Locked:
                // A press that was cut short must neither move the button nor switch auto-attack on later.
                Stop(currentAnimation);
                if (status == Status.Locked || mouseHold)
                    Stop(holdWatcher);
                EnableSwooshEffect(status == Status.Active);
                SetButtonPosition(initialPosition);
                break;
            case Status.Pressed:
                currentAnimation = StartRoutine(hasLimitedPressFunctionality ? AnimateButtonBlock() : AnimateButtonPress());
                holdWatcher = StartRoutine(AttackEvent());
                break;
            case Status.AutoActivated:
                EnableSwooshEffect(false);
                SetButtonPosition(AutoAttackPosition);
                StartRoutine(AutoAttackLoop());
                break;
        }
    }

    IEnumerator AnimateButtonPress()
    {
        yield return Move(initialPosition, AutoAttackPosition);
        VXEventDispatcher.Get().Invoke(Event.OnAttackButtonFullyDown);
        while (mouseHold)
            yield return null;
        if (CurrentStatus != Status.Pressed)
            yield break;
        yield return Move(AutoAttackPosition, initialPosition);
        Release();
    }

    IEnumerator AnimateButtonBlock()
    {
        yield return Move(initialPosition, MidPosition);
        mouseHold = false;
        VXEventDispatcher.Get().Invoke(Event.OnAttackButtonBlocked);
        yield return Move(MidPosition, initialPosition);
        hasLimitedPressFunctionality = false;
        Release();
    }

    IEnumerator Move(Vector2 from, Vector2 to) => Tween.Over(buttonAnimationTime, progress => SetButtonPosition(Vector2.Lerp(from, to, MathF.Sqrt(progress))));

    void Release()
    {
        if (CurrentStatus != Status.Pressed)
            return;
        OnAttackButtonRelease?.Invoke();
        CurrentStatus = Status.Active;
    }

    IEnumerator AttackEvent()
    {
        var held = 0f;
        while (mouseHold && held < autoActivatedHoldSeconds)
        {
            yield return null;
            held += Time.Delta;
        }

        if (mouseHold && IsAutoAttackUnlocked)
            CurrentStatus = Status.AutoActivated;
        else if (held > timeThresholdBeforeAttack)
            OnClick?.Invoke();
    }

    IEnumerator AutoAttackLoop()
    {
        while (IsAutoAttackEnabled)
        {
            OnClick?.Invoke();
            yield return null;
        }
    }
}
