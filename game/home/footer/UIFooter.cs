using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The bottom bar with a button for each main page. The button order also determines the side a page slides in from.</summary>
public sealed class UIFooter : UISharedObject
{
    /// <summary>All buttons of the layout.</summary>
    public FooterButtonsDataSO buttonsData = new();

    public int startButtonIndex;

    /// <summary>The buttons that are shown, from left to right.</summary>
    public List<UIFooterButtonBase> uiFooterButtonBaseList = [];
    public UITrainingTutorialFooterContextualMessage tutorialMessage = null!;

    bool isLockedByTutorialSpin;

    /// <summary>Raised with the index and tag of the clicked button.</summary>
    public Action<int, string>? OnFooterButtonClick { get; set; }

    /// <summary>Shows only the given buttons of the layout, centred and in the given order, and announces the start button.</summary>
    public void Setup(IReadOnlyList<FooterButtonData> buttons, int startIndex)
    {
        uiFooterButtonBaseList = [.. buttons.Select(entry => entry.Preset)];
        foreach (var (_, button) in buttonsData.data)
            button.Node.SetActive(uiFooterButtonBaseList.Contains(button));
        foreach (var (i, (tag, button)) in buttons.Index())
        {
            button.Rect.LocalPosition = button.Rect.LocalPosition with { X = button.Rect.Width * (i - (buttons.Count - 1) / 2f) };
            button.Setup(this, i, tag);
        }

        if (buttons.ElementAtOrDefault(startIndex) is { } start)
            OnFooterButtonClick?.Invoke(startIndex, start.Tag);
    }

    public void Setup(int startIndex) => Setup(buttonsData.GetButtonsData(), startIndex);

    public void Restore() => Setup(startButtonIndex);

    /// <summary>The index of the page's button, or -1.</summary>
    public int GetFooterIdxFromPage(UIPage page) => uiFooterButtonBaseList.FindIndex(button => button.IsThisPageYours(page));

    /// <summary>Enables or disables all buttons. The tutorial uses this to keep the player on a page.</summary>
    public void SetInteraction(bool enable)
    {
        foreach (var button in uiFooterButtonBaseList)
            button.SetInteraction(enable, true);
    }

    protected override void OnCreated() => Restore();

    protected override void OnEnabled()
    {
        Managers.Get<SlotsManager>()?.OnTrainingTutorialSlotStarted += OnTutorialSpinStarted;
        UIWrapper.OnPageShown += OnPageShown;
    }

    protected override void OnDisabled()
    {
        Managers.Get<SlotsManager>()?.OnTrainingTutorialSlotStarted -= OnTutorialSpinStarted;
        UIWrapper.OnPageShown -= OnPageShown;
    }

    /// <summary>The last spin of an academy training keeps the player on the play screen until the tutorial moves on.</summary>
    void OnTutorialSpinStarted(bool blocksNavigation)
    {
        if (!blocksNavigation)
            return;
        isLockedByTutorialSpin = true;
        SetInteraction(false);
        tutorialMessage.Show();
    }

    void OnPageShown(UIPage page)
    {
        if (!isLockedByTutorialSpin || page is UISlotsPage || UISlotsPage.IsMinigameFlow)
            return;
        isLockedByTutorialSpin = false;
        SetInteraction(true);
    }
}
