/*
 * Introduces the season pass and shows how long the season still lasts. ShowTexts fills the
 * highlighted texts on show, and runs again on a change of language and from the countdown while
 * the popup is enabled.
 */
using Gridora.Config;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>Explains the season pass, on the first visit of its page in each season.</summary>
public sealed class UISeasonSummaryPopup : UISeasonPopup
{
    public LocalizedRichText thirdText = null!;
    public LocalizedRichText timerText = null!;
    public UIButtonWrapper confirm = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        confirm.AddListener(OnCloseButton);
    }

    protected override void OnEnabled()
    {
        this.FollowLanguage(ShowTexts);
        // The countdown reads Season anew through the lambda, so it does not hold on to one
        // manager.
        this.CountDown(() => Season.RoundedSecondsLeft, ShowTexts);
    }

    protected override void OnShowStart()
    {
        ShowSeasonName();
        ApplyColours(gold: false);
        ShowTexts();
    }

    void ShowTexts()
    {
        thirdText.Highlight(GoldPassHighlightColor);
        timerText.Highlight(GoldPassHighlightColor, toUpper: false, SeasonTexts.TimeLeft(Season.RoundedSecondsLeft));
    }
}
