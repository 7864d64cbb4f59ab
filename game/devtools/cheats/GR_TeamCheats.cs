/*
 * Creates a team through the game endpoint, which gets the path's placeholders as name and value
 * pairs, but resigns through a network message.
 */
using Gridora.Connection;
using Gridora.Player;

namespace Gridora.DevTools;

public sealed class GR_TeamCheats : BaseCheat
{
    public void RequestTeamCreation(string name, string country, int division) => SendToGameEndpoint(
        HttpRequestType.Post,
        "/teams/create/name/$teamName/country/$teamCountry/division/$teamDivision",
        ("$teamName", name), ("$teamCountry", country), ("$teamDivision", division));

    /// <summary>
    /// The team ID is read at the moment of the call.
    /// </summary>
    public void RequestTeamResign() => Network.GetMessage<ResignTeamMessage>()?.Send(PlayerData.UserInfo.TeamId);
}
