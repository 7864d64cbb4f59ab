using System.Numerics;
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Shop;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.MatchPlay;

// From a press of the attack button to the request, and everything that blocks spins.
public sealed partial class UISlotsPage
{
    const float BalloonWidth = 300;

    bool waitingSlotResponse;

    /// <summary>A reply with cards has arrived, and its reveal has not allowed the next spin yet.</summary>
    bool slotsManagerCoroutineIsActive;

    bool attackInteractionAllowed = true;

    /// <summary>Whether no spin can start now.</summary>
    public bool IsSlotsFlowActive => IsBusy || !attackInteractionAllowed;

    bool IsBusy => IsMinigameFlow || slotsManagerCoroutineIsActive || waitingSlotResponse || slotItems.IsAnimationActive;

    /// <summary>The player has levelled up, and the popup about it has not been closed yet.</summary>
    static bool HasUserLeveledUp => !Tutorial.IsInProgress && GR_UILevelProgressionInitializer.IsPopupDue;

    static bool IsConnected => Network.Tcp is { IsConnected: true };

    public void ResetPageLocalVariables()
    {
        AllowAttack(true);
        waitingSlotResponse = slotsManagerCoroutineIsActive = false;
    }

    /// <summary>Stops auto-attack because something else needs the player's attention. A paused one stays paused.</summary>
    public void BrakeAutoAttack() => attackButton.StopAutoAttack(forceUnpause: false);

    void AllowAttack(bool allow)
    {
        attackInteractionAllowed = allow;
        attackButton.AllowButtonInteraction(allow);
        energyMultiplierButton.Interactable = assistButton.Interactable = allow;
        energyMultiplierButton.SetButtonGrayScale(!allow);
        assistButton.SetButtonGrayScale(!allow);
        slotItems.SetGrayScaleOnCards(!allow);
    }

    void OnAttackButtonPress()
    {
        attackButton.SetLimitedButtonFunctionality(IsSlotsFlowActive);
        energyBalloonFeedback.Reset();
        if (IsSlotsFlowActive)
            return;
        if (!Slots.CanAttack(out _))
            ShowEnergyHint();
        else if (IsConnected)
            SlotStartCheck();
    }

    /// <summary>Only a hold leads to the shop, so a tap that cannot be paid for says what to do.</summary>
    void ShowEnergyHint()
    {
        var textId = PlayerData.UserWallet.Energy > 0 ? "balloon_lower_multiplier" : "balloon_out_of_energy";
        energyBalloonFeedback.Setup(textId, true, SKColors.White, 2 * BalloonWidth, Vector2.Zero);
        energyBalloonFeedback.ShowBalloon(waitTime: 3, showSpeed: 2, hideSpeed: 2);
    }

    void SlotStartCheck()
    {
        // The tutorial's spins need no server.
        if (IsSlotsFlowActive || !IsCurrentlyOpen || (!IsConnected && !Tutorial.IsInProgress))
            return;
        var isOutOfEnergy = !OutOfEnergy.TryToTriggerPromo() && !HasUserLeveledUp && !Slots.CanAttack(out _);
        waitingSlotResponse = !HasUserLeveledUp && (IsTraining
            ? Slots.Attack("", "", Trainings.GetTraining()?.Id)
            : !CurrentActionHasFinished && Slots.Attack(Managers.Get<MatchSubscriptionManager>()?.SubscribedMatchId, Actions.CurrentActionId, ""));
        if (waitingSlotResponse)
            return;

        attackButton.StopAutoAttack(forceUnpause: true);
        if (!isOutOfEnergy)
            return;
        energyBalloonFeedback.Reset();
        HideTutorialHand();
        OutOfEnergy.OpenShop();
        GR_Analytics.Instance?.OnShopButtonPressed(Node.Name);
        if (Managers.Get<ITutorial>() is { IsInProgress: true })
            GR_Analytics.Instance?.OnTutorialStepStart("Out of Energy");
    }

    void OnDisconnection(string reason) => waitingSlotResponse = false;

    /// <summary>After a level-up on another page, the button stays locked until the popup about it closes.</summary>
    void LockAfterLevelUp()
    {
        if (!HasUserLeveledUp)
            return;
        attackButton.StopAutoAttack(forceUnpause: true);
        attackButton.AllowButtonInteraction(false);
    }

    void OnPopupShown(UIPopup? popup)
    {
        if (popup is null)
            return;
        attackButton.CancelHold();
        BrakeAutoAttack();
    }

    void OnOfferActivated(OfferConfig offer) => BrakeAutoAttack();

    void OnTrainingRewardUpdated(TrainingRewardData reward) => BrakeAutoAttack();

    void OnPopupHidden(UIPopup popup)
    {
        var isOpen = IsTraining ? Trainings.GetTraining() is { IsOpen: true } && attackInteractionAllowed : !CurrentActionHasFinished;
        attackButton.AllowButtonInteraction(isOpen && !HasUserLeveledUp);
        if (popup is UIShopPopup && Tutorial is { IsInProgress: true, IsAcademyEnabled: true })
            ShowTutorialHandIfIdle();
    }

    void Signal_OnMultiplyEnergyButton()
    {
        if (Tutorial.IsInProgress || PlayerData.UserInfo.SlotCounter > 0)
            return;
        Slots.ChangeMultiplier();
        RefreshMultiplierText();
        EnableHighlightMultiplier(false);
    }

    void RefreshMultiplierText() => energyMultiplierText.Text = $"x{SlotsManager.GetCurrentMultiplier()}";

    void ShowMultiplierButton(bool show)
    {
        energyMultiplierGroup.Alpha = show ? 1 : 0;
        energyMultiplierGroup.Interactable = energyMultiplierButton.Interactable = show;
    }

    void OnFTUESlotCounterDepleted()
    {
        ShowMultiplierButton(true);
        EnableHighlightMultiplier(true);
    }

    void EnableHighlightMultiplier(bool enable)
    {
        if (!enable)
        {
            multiplierBalloonFeedback.Reset();
            return;
        }

        multiplierBalloonFeedback.Setup("tutorial_slot_multiplier", true, SKColors.White, BalloonWidth, Vector2.Zero);
        multiplierBalloonFeedback.ShowBalloon(delay: 0.3f, waitTime: 4.5f, showSpeed: 2, hideSpeed: 1);
    }
}
