/*
 * Tells the player when the next match is, that one is live, or that there is none to go to. The
 * text is chosen each time the popup begins to show, and the button and the close action share
 * OnCloseButton, which also moves the minimal tutorial on.
 */
using Gridora.Chat;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>Ends the tutorial by telling when the next real match is.</summary>
public sealed class UITutorialEndedPopup : UIPopup
{
    public LocalizedRichText message = null!;
    public UIButtonWrapper okButton = null!;
    public UITutorial tutorial = null!;

    public override void OnCloseButton()
    {
        // Without a running minimal tutorial, closing asks for the team's chat messages instead.
        if (GR_TutorialManager.Running is { IsMinimalFtueEnabled: true } manager)
            manager.GoToNextStep();
        else
            Managers.Get<GR_ChatManager>()?.SendGetChatMessage(PlayerData.UserInfo.TeamId);
        UIWrapper.ClosePopup(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        // The popup's view is applied by hand, since the step may have begun before the popup was
        // shown.
        tutorial.RefreshContainers();
        var matches = Managers.Get<MatchesManager>()?.GetMatches<MatchScheduleData>() ?? [];
        if (Managers.Get<GR_TutorialManager>() is { IsMinimalFtueEnabled: true } || matches.Count == 0)
            message.SetLocalizationId("newtutorial_tooltip_season_end");
        else if (matches.Exists(match => match.HasStarted))
            message.SetLocalizationId("tutorial_ended_popup_live_match");
        else
        {
            message.SetLocalizationId("tutorial_ended_popup_next_match");
            // The list is not empty here, so there is an earliest match to name.
            message.GenericTextReplacement(matches.MinBy(match => match.Schedule.StartDateTime)!.Schedule.GetStartTime());
        }
    }

    protected override void OnShowEnd()
    {
        // Outside the minimal tutorial, a missing or empty match list closes the popup as soon as
        // it has appeared.
        if (Managers.Get<GR_TutorialManager>() is { IsMinimalFtueEnabled: false } && Managers.Get<MatchesManager>()?.GetMatches<MatchScheduleData>() is not [_, ..])
            OnCloseButton();
    }
}
