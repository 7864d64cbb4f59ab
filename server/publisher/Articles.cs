namespace Gridora.Server;

/// <summary>A news message or a section of a company page, as clients receive it.</summary>
sealed record Article(string Id, string Title, string Message, string Icon, bool Urgent = false, string? Action = null, string? Parameters = null);

/// <summary>Builds articles from the "articles" sheet and from the state of the world.</summary>
static class Articles
{
    /// <summary>The match days for which a new season is urgent news.</summary>
    const int UrgentDays = 2;

    public static List<Article> Page(World world, Texts texts, string page) =>
    [
        .. from row in world.Content.Rows("articles")
           where row.Text("page") == page
           select new Article(row.Text("title"), texts[row.Text("title")], texts[row.Text("message")], row.Text("icon")),
    ];

    public static List<Article> News(World world, Texts texts, bool mayBeUrgent)
    {
        var season = Seasons.Now(world);
        var champion = world.Records.Get<Club>(season.Champions[^1].ClubId);
        // The season that a world is seeded with has no start, and is no news to a player who has just arrived.
        var isUrgent = mayBeUrgent && season.Start != default && season.Day < UrgentDays;
        return
        [
            new($"season-{season.Number}", texts["news_season_title"].Replace("$", $"{season.Number}"), texts["news_season"].Replace("$", champion.Name), "trophy", isUrgent),
            .. Page(world, texts, "news"),
        ];
    }
}
