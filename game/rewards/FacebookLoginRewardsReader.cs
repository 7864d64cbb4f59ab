/*
 * Turns the rows of "facebook_login_rewards" into display data, kept in row order and empty until
 * the first parse.
 */
using Gridora.Config;
using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>Reads the rewards for signing in with an account.</summary>
public sealed class FacebookLoginRewardsReader : IConfigurationReader
{
    List<FacebookLoginRewardsData> facebookLoginRewards = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    public IReadOnlyList<FacebookLoginRewardsData> GetFacebookLoginRewardsData() => facebookLoginRewards;

    /// <summary>
    /// A new list replaces the old one, so a caller that kept the earlier list still sees the
    /// earlier rows. A colour that cannot be parsed becomes white.
    /// </summary>
    public void OnConfigFileParsed(IFileParser parser) => facebookLoginRewards =
    [
        .. parser.GetEntries("facebook_login_rewards").Select(row => new FacebookLoginRewardsData(
            row.GetString("quantity"),
            row.GetString("product_id"),
            row.GetString("translation_id"),
            ParserUtils.TryParseColor(row.GetString("color"), out var colour) ? colour : SKColors.White)),
    ];
}
