/*
 * Answers the questions of campaign data by number: Execute casts the number to Method and reads
 * the current value from the player data, a manager or a helper at the moment of the call. Nothing
 * is cached here.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Rules;
using Gridora.Shop;

namespace Gridora.Promotions;

/// <summary>The facts about the player that campaign data can test.</summary>
public sealed class GR_DataAccessDelegate : IDataAccessDelegate
{
    /// <summary>Campaign data stores these numbers.</summary>
    public enum Method
    {
        /// <summary>
        /// Values may be added in the gaps, but a new one also needs an arm in Execute, or it
        /// yields null.
        /// </summary>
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

    /// <summary>
    /// Execute does not test this itself, and its player facts mean something just while a player
    /// is present.
    /// </summary>
    public bool HasData => PlayerData.HasPlayer;

    public Type GetEnumType() => typeof(Method);

    public object? Execute(int methodId, object[] parameters)
    {
        // Takes the first parameter if it is a string, otherwise "". The app, test group and
        // promotion lookups use it.
        var argument = parameters.FirstOrDefault() as string ?? "";
        // Some names differ from what is read: UserExperiencePoints gives a percentage,
        // SoftCurrencyBalance the energy and UserIsPayer the premium flag. A missing manager gives
        // a neutral value such as "", 0 or false. Casting an undefined number does not throw, so
        // 140 reaches the last arm and gives null.
        return (Method)methodId switch
        {
            Method.UserLevel => (int)PlayerData.UserSkill.Level,
            Method.UserExperiencePoints => PlayerData.UserSkill.ExperiencePercent,
            Method.UserCountryCode => PlayerData.UserInfo.CountryCode,
            Method.LocalDateTime => WallClock.Now,
            Method.LoginType => PlayerFacts.LoginType ?? "",
            Method.UserIsPayer => PlayerData.UserInfo.IsPremium,
            Method.UserCompletedTutorial => PlayerFacts.HasCompletedTutorial,
            Method.HardCurrencyBalance => (int)PlayerData.UserWallet.HardCurrency,
            Method.SoftCurrencyBalance => (int)PlayerData.UserWallet.Energy,
            Method.ClientVersion => (int)(Managers.Get<GR_VersionManager>()?.VersionId ?? 0),
            Method.Language => Managers.Get<LocalizationManager>()?.GetCurrentLanguageId() ?? "",
            Method.Platform => Device.Platform,
            Method.IsAppInstalled => argument.Length > 0 && Utils.General.IsAppInstalled(argument),
            Method.GroupForAbTest => Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Get(argument) ?? "",
            Method.UserMlp => (int)Mlp.Value,
            Method.UserDlp => GR_InApps.Instance?.Dlp ?? 0,
            Method.LastPurchasedProduct => RuledActionData.CurrentPurchasedProductID,
            Method.IsInLiveFinalMatch => MatchFacts.IsInLiveFinal(),
            Method.DefenseBalance => (int)PlayerData.UserWallet.Defense,
            Method.PromotionIsActive => GR_PromoManager.Instance?.IsOfferActive(argument) == true,
            _ => null,
        };
    }
}
