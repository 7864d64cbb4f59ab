using System.Text.Json;
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>A message that comes with the login reply, in several languages. Clients show each id once.</summary>
sealed record LoginMessage(string Id, Dictionary<string, LoginMessage.Text> ByLanguage)
{
    public sealed record Text(string Title, string Message);

    /// <summary>Tells a player who was away when the season changed where the club plays now; null for everybody else.</summary>
    public static LoginMessage? AboutLastSeason(World world, Player player)
    {
        var season = Seasons.Now(world);
        if (player.ClubId == null || player.LastSeen == default || player.LastSeen >= season.Start)
            return null;

        var division = Leagues.Numeral(world.Records.Get<Club>(player.ClubId).Division);
        return new($"season-{season.Number}-{player.Id}", world.Content.Rows("languageConfig").Select(row => row.Text("id")).ToDictionary(id => id, id =>
        {
            var texts = Texts.Of(world, id);
            return new Text(texts["message_away_title"], texts["message_away"].Replace("$", division));
        }));
    }

    public JSONMessage ToWire() => new() { Id = Id, Content = JsonSerializer.Serialize(ByLanguage, JsonSerializerOptions.Web) };
}
