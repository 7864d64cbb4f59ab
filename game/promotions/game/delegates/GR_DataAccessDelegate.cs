using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Tutorial;
using DayType = Varnu.Tournaments.Day.Types.Type;
using Rule = Varnu.Tournaments.Match.Types.League.DataOneofCase;

namespace Gridora.Promotions;

/// <summary>The facts about the player that campaign data can test.</summary>
public sealed class GR_DataAccessDelegate : IDataAccessDelegate
{
    /// <summary>Campaign data stores these numbers.</summary>
    public enum Method
    {
        UserLevel = 10,
        UserExperiencePoints = 20,
        UserCountryCode = 30,
        LocalDateTime = 40,
        LoginType = 50,
        UserIsPayer = 60,
        UserCompletedTutorial = 70,
        HardCurrencyBalance = 80,
        SoftCurrencyBalance = 90,
        ClientVersion = 100,
        Language = 110,
        Platform = 120,
        GroupForAbTest = 130,
        IsAppInstalled = 150,
        UserMlp = 160,
        UserDlp = 170,
        LastPurchasedProduct = 180,
        IsInLiveFinalMatch = 190,
        DefenseBalance = 210,
        PromotionIsActive = 220,
    }

    public object? Execute(int methodId, object[] parameters)
    {
        var argument = parameters.FirstOrDefault() as string ?? "";
        return (Method)methodId switch
        {
            Method.UserLevel => (int)PlayerData.UserSkill.Level,
            Method.UserExperiencePoints => PlayerData.UserSkill.ExperiencePercent,
            Method.UserCountryCode => PlayerData.UserInfo.CountryCode,
            Method.LocalDateTime => WallClock.Now,
            Method.LoginType => LoginType(),
            Method.UserIsPayer => PlayerData.UserInfo.IsPremium,
            // The phases are not marked complete for a player who finished them in an earlier run.
            Method.UserCompletedTutorial => Managers.Get<GR_TutorialManager>() is { IsInProgress: false },
            Method.HardCurrencyBalance => (int)PlayerData.UserWallet.HardCurrency,
            Method.SoftCurrencyBalance => (int)PlayerData.UserWallet.Energy,
            Method.ClientVersion => (int)(Managers.Get<GR_VersionManager>()?.VersionId ?? 0),
            Method.Language => Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() ?? "",
            // A desktop is neither of the two phone platforms, and has no phone apps.
            Method.Platform => "unknown",
            Method.IsAppInstalled => false,
            Method.GroupForAbTest => Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Get(argument) ?? "",
            Method.UserMlp => (int)Mlp.Value,
            Method.UserDlp => GR_InApps.Instance?.Dlp ?? 0,
            Method.LastPurchasedProduct => RuledActionData.CurrentPurchasedProductID,
            Method.IsInLiveFinalMatch => IsInLiveFinalMatch(),
            Method.DefenseBalance => (int)PlayerData.UserWallet.Defense,
            Method.PromotionIsActive => GR_PromoManager.Instance?.IsOfferActive(argument) == true,
            _ => null,
        };
    }

    static string LoginType() => Managers.Get<StartupFlowManager>()?.LoginFlow?.CurrentIdSource switch
    {
        null => "",
        IdSource.Guest => "guest",
        IdSource.Facebook => "facebook",
        IdSource.Apple => "apple",
        IdSource.Google => "google",
        _ => "unknown",
    };

    static bool IsInLiveFinalMatch() =>
        Managers.Get<MatchesManager>()?.GetMatch("") is { IsLive: true, MatchLeagueDetails: { LeagueType: Rule.SingleElimination, LeagueDayType: DayType.Final } } match
        && match.IsPlayedBy(PlayerData.UserInfo.TeamId);
}
