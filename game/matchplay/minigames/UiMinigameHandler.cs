using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The screen of one kind of minigame. Its own node stays active, because the outcome arrives before the page opens.</summary>
public abstract class UiMinigameHandler : Component
{
    const float TitleSize = 176;

    public Node rootContainer = null!;

    /// <summary>Whether the header belongs on the screen at this moment.</summary>
    public virtual bool ShowsHeader => false;

    protected abstract MinigameIdentifier Identifier { get; }

    protected static MiniGameManager Minigames => Managers.Get<MiniGameManager>()!;

    /// <summary>Shows this screen if it is the one for the minigame, and otherwise hides it.</summary>
    public void Setup(MinigameIdentifier? identifier)
    {
        rootContainer.SetActive(Identifier == identifier);
        if (Identifier == identifier)
            EnableContent();
    }

    public virtual void OnBackButton() { }

    protected static StampedTitle Title([Names(NamesAttribute.Text)] string textId, StampColours colours) => Stamps.Title(textId, colours, TitleSize);

    protected static string Separated(long amount) => GrammaticalUtils.ConvertToSeparatedString(amount);

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => UIWrapper.OnPageShown += OnPageShown, () => UIWrapper.OnPageShown -= OnPageShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPageHidden += OnPageHidden, () => UIWrapper.OnPageHidden -= OnPageHidden);
    }

    protected abstract void EnableContent();

    protected virtual void OnMinigamePageShow() { }

    protected abstract void OnMinigamePageHide();

    void OnPageShown(UIPage page)
    {
        if (page is UIMinigamePage && rootContainer.ActiveSelf)
            OnMinigamePageShow();
    }

    void OnPageHidden(UIPage page)
    {
        if (page is UIMinigamePage)
            OnMinigamePageHide();
    }
}
