/*
 * Puts the active minigame on screen by passing its identifier to each handler, which shows or
 * hides its own content by comparing kinds. OnShowStart does this and turns off the background and
 * the tutorial panel; OnHideStart and OnHideEnd undo it in two steps, with the content hidden
 * last.
 */
using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>Hosts the screens of all minigames, and shows that of the active one.</summary>
public sealed class UIMinigamePage : UIPage
{
    public List<UiMinigameHandler> minigameHandlers = [];

    public override BaseState MacroState => new MinigameState();

    public override bool CanBeReturnedTo => false;

    public override bool HasHeader => minigameHandlers.Exists(handler => handler.ShowsHeader);

    public override bool HasFooter => false;

    public override bool HoldsBackGoods => true;

    public override void OnBackButton() => minigameHandlers.ForEach(handler => handler.OnBackButton());

    protected override void OnShowStart()
    {
        if (Managers.Get<MiniGameManager>()!.ThereIsAnActiveMinigame(out var identifier))
            ConfigureMinigame(identifier);
        // identifier is null here when nothing is active, hence the conditional access. The other
        // kinds start no ambience.
        if (identifier?.Type == MinigameOutcome.OutcomeOneofCase.ChooseTapResult)
            Managers.Get<AudioManager>()?.PlayAmbientSound("sfx_minigame_ambience", 0.15f);
        Managers.Get<GR_BackgroundManager>()?.DisableBackground();
        GR_TutorialManager.Running?.HidePanel();
    }

    protected override void OnHideStart()
    {
        Managers.Get<AudioManager>()?.StopActiveAmbientSounds();
        GR_TutorialManager.Running?.RestorePanelWithCurrentStep();
    }

    protected override void OnHideEnd()
    {
        Managers.Get<GR_BackgroundManager>()?.EnableBackground();
        // The hidden page stays active, so its animations would keep running.
        ConfigureMinigame(null);
    }

    void ConfigureMinigame(MinigameIdentifier? identifier)
    {
        // Called as a static method because minigameHandlers.Reverse() would bind to the List
        // method, which reverses the list in place and returns nothing.
        foreach (var handler in Enumerable.Reverse(minigameHandlers))
            handler.Setup(identifier);
    }
}
