using Gridora.Core;
using static Gridora.Ui.GR_NavigationKeys.GameAreaKey;
using static Gridora.Ui.GR_NavigationKeys.InfoKey;

namespace Gridora.Ui;

/// <summary>
/// Typed accessors for the values that screens pass to each other. Accessors for a feature's own types are in that feature's part of
/// this partial class.
/// </summary>
public sealed partial class GR_NavigationManager : NavigationManager
{
    /// <summary>The player whose profile is shown, or who is being promoted or kicked.</summary>
    public void SetSelectedPlayerID(string id) => SetInteraction(INFO, SELECTED_USER, id);

    public string? GetSelectedPlayerID() => GetInteraction<string>(INFO, SELECTED_USER);

    /// <summary>The club whose page is shown, optionally starting at its join requests.</summary>
    public void SetSelectedClubID(string id, bool startFromJoinRequests = false)
    {
        SetInteraction(INFO, SELECTED_CLUB, id);
        SetInteraction(INFO, SELECTED_CLUB_INTERACTION_TYPE, startFromJoinRequests);
    }

    public string? GetSelectedClubID() => GetInteraction<string>(INFO, SELECTED_CLUB);

    public bool GetSelectedClubJoinRequestInteractionType() => GetInteraction<bool>(INFO, SELECTED_CLUB_INTERACTION_TYPE);

    /// <summary>The index of the member row to restore when returning to a club's list.</summary>
    public void SetClubPageIndex(int index) => SetInteraction(INFO, SELECTED_CLUB_PLAYER_INDEX, index);

    public int GetClubPageIndex() => GetInteraction<int>(INFO, SELECTED_CLUB_PLAYER_INDEX);

    public void SetSelectedMatchResultID(string id) => SetInteraction(INFO, SELECTED_MATCH_RESULT_ID, id);

    public string? GetSelectedMatchResultID() => GetInteraction<string>(INFO, SELECTED_MATCH_RESULT_ID);

    public void SetSelectedLeagueResultID(string leagueId, string matchId) =>
        SetInteraction(INFO, SELECTED_LEAGUE_RESULT_ID, (leagueId, matchId));

    public (string LeagueId, string MatchId)? GetSelectedLeagueResultID() => GetPair(SELECTED_LEAGUE_RESULT_ID);

    public void SetSelectedLeagueID(string id) => SetInteraction(INFO, SELECTED_LEAGUE_ID, id);

    public string? GetSelectedLeagueID() => GetInteraction<string>(INFO, SELECTED_LEAGUE_ID);

    public void SetShopActiveTab(int tab) => SetInteraction(SHOP, SELECTED_SHOP_TAB, tab);

    public int GetShopActiveTab() => GetInteraction<int>(SHOP, SELECTED_SHOP_TAB);

    public void SetProgressionAdviceAlreadyOpened(bool opened) => SetInteraction(INFO, PROGRESSION_ADVICE_OPENED, opened);

    public bool GetProgressionAdviceAlreadyOpened() => GetInteraction<bool>(INFO, PROGRESSION_ADVICE_OPENED);

    /// <summary>The match to open after a progression popup.</summary>
    public void SetMatchIdProgressionDestination(string id) => SetInteraction(INFO, MATCH_PROGRESSION_DESTINATION, id);

    public string? GetMatchIdProgressionDestination() => GetInteraction<string>(INFO, MATCH_PROGRESSION_DESTINATION);

    /// <summary>Whether the club creation screens edit the player's existing club instead.</summary>
    public void SetIsTeamEditFlow(bool edits) => SetInteraction(INFO, IS_TEAM_EDIT_FLOW, edits);

    public bool IsTeamEditFlow() => GetInteraction<bool>(INFO, IS_TEAM_EDIT_FLOW);

    public void SetSelectedTrainingId(string id) => SetInteraction(GAME, SELECTED_TRAININD_ID, id);

    public string GetSelectedTrainingId() => GetInteraction<string>(GAME, SELECTED_TRAININD_ID) ?? "";

    /// <summary>The play that an assist request in the chat refers to.</summary>
    public void SetInteractedAssistValue(string matchId, string actionId) =>
        SetInteraction(INFO, SELECTED_ASSIST_MATCH_AND_ACTION, (matchId, actionId));

    public (string MatchId, string ActionId)? GetInteractedAssistValue() => GetPair(SELECTED_ASSIST_MATCH_AND_ACTION);

    public void SetSelectedWorldTitleId(string id) => SetInteraction(INFO, WORLD_DIVISION_TITLE, id);

    public string? GetSelectedWorldTitleId() => GetInteraction<string>(INFO, WORLD_DIVISION_TITLE);

    public void SetProgressionQuantity(uint quantity) => SetInteraction(GAME, GIFT_PROGRESSION_QUANTITY, quantity);

    public uint GetProgressionQuantity() => GetInteraction<uint>(GAME, GIFT_PROGRESSION_QUANTITY);

    /// <summary>Whether the play screen shows a training instead of a match.</summary>
    public void SetTrainingSlot(bool isTraining) => SetInteraction(GAME, IS_TRAINING_SLOT, isTraining);

    public bool IsTrainingSlot() => GetInteraction<bool>(GAME, IS_TRAINING_SLOT);

    public void SetIsTrainingTutorialFromNavigation(bool value) => SetInteraction(GAME, IS_TRAINING_TUTORIAL_FROM_NAVIGATION, value);

    public bool IsTrainingTutorialFromNavigation() => GetInteraction<bool>(GAME, IS_TRAINING_TUTORIAL_FROM_NAVIGATION);

    /// <summary>Whether going back from the list of plays returns to the league page.</summary>
    public void SetFromLeaguePage(bool value) => SetInteraction(ACTIONS, FROM_LEAGUE_PAGE, value);

    public bool FromLeaguePage() => GetInteraction<bool>(ACTIONS, FROM_LEAGUE_PAGE);

    public void SetSelectedSettingType(IdSource source) => SetInteraction(GAME, SELECTED_LOGIN_TYPE, source);

    public IdSource GetSelectedSettingType() => GetInteraction<IdSource>(GAME, SELECTED_LOGIN_TYPE);

    (string, string)? GetPair(GR_NavigationKeys.InfoKey key) => GetInteraction<(string, string)?>(INFO, key);
}
