/*
 * Each command notes what it asked for in a field and posts the request. ProcessResponse then
 * replays the noted change on the season pass library, and clears the notes even if the request
 * failed, so that a later reply does not apply them again.
 */
using Gridora.Connection;
using Gridora.Core;

namespace Gridora.DevTools;

/// <summary>The server sends no update for these, so the reply applies the change on the client too.</summary>
public sealed class GR_SeasonPassCheats : BaseCheat
{
    int pointsToAdd;
    /// <summary>
    /// -1 means that nothing is pending, because 0 is a valid number of points to set.
    /// </summary>
    int pointsToSet = -1;
    bool isPremium;

    /// <summary>
    /// The field is assigned while the arguments are evaluated, so before the request goes out.
    /// </summary>
    public void SetSeasonPoints(int points) => Post("/v1/user/season_track_set_points/$userId/$points", ("$points", pointsToSet = points));

    public void AddSeasonPoints(int points) => Post("/v1/user/season_track_add_points/$userId/$points", ("$points", pointsToAdd = points));

    public void SetPremiumUser()
    {
        isPremium = true;
        Post("/v1/user/season_track_premium_user/$userId");
    }

    public override void ProcessResponse(HttpClientResponse response)
    {
        if (!response.HasErrors && Managers.Get<LibrariesManager>()?.SeasonPass is { } season)
        {
            if (pointsToAdd > 0)
                season.OnSeasonPoints(pointsToAdd);
            // Asks for the season status instead of applying the number locally.
            if (pointsToSet >= 0)
                season.RequestSeasonStatus(false);
            if (isPremium && season.GetConfigurationData() is { } configuration)
                season.OnPassPurchased(configuration.PassPurchase);
        }

        (isPremium, pointsToAdd, pointsToSet) = (false, 0, -1);
    }
}
