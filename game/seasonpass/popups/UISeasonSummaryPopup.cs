using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>Explains the season pass, on the first visit of its page in each season.</summary>
public sealed class UISeasonSummaryPopup : UISeasonPopup
{
    public LocalizedRichText thirdText = null!;
    public LocalizedRichText timerText = null!;
    public UIButtonWrapper confirm = null!;

    int shownSeconds;

    protected override void OnCreated()
    {
        base.OnCreated();
        confirm.AddListener(OnCloseButton);
    }

    protected override void OnEnabled()
    {
        var texts = Managers.Get<LocalizationManager>();
        SubscribeUntilDisabled(() => texts?.OnLanguageDataLoaded += OnLanguageDataLoaded, () => texts?.OnLanguageDataLoaded -= OnLanguageDataLoaded);
    }

    protected override void OnShowStart()
    {
        ShowSeasonName();
        ApplyColours(gold: false);
        ShowTexts();
    }

    protected override void OnUpdate()
    {
        if ((int)MathF.Round(Season.SecondsLeft) != shownSeconds)
            ShowTexts();
    }

    void OnLanguageDataLoaded(string languageId) => ShowTexts();

    void ShowTexts()
    {
        shownSeconds = (int)MathF.Round(Season.SecondsLeft);
        thirdText.Highlight(GoldPassHighlightColor);
        timerText.Highlight(GoldPassHighlightColor, toUpper: false, SeasonTexts.TimeLeft(shownSeconds));
    }
}
