/*
 * Translates the condition type of an activation rule into a test of the game's current state.
 * Create only picks the evaluator; the state is read each time the evaluator is called.
 * ElementsActivationEvaluatorBuilder turns the null for an unknown type into a condition that is
 * false. Types whose lambda ignores its argument still need a non-null parameter in the layout,
 * because Condition.Evaluate returns false without one.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Shop;

namespace Gridora.Rules;

/// <summary>Every condition type that an activation rule may name.</summary>
public static class GR_EvaluatorFactory
{
    /// <summary>Returns null for an unknown type.</summary>
    public static Evaluator? Create(string? conditionType) => conditionType switch
    {
        "USER_LEVEL" => Text(() => PlayerData.UserSkill.Level),
        "USER_EXPERIENCE_POINTS" => Text(() => PlayerData.UserSkill.ExperiencePercent),
        "DEFENSE_BALANCE" => Text(() => PlayerData.UserWallet.Defense),
        "HARD_CURRENCY_BALANCE" => Numeric(() => PlayerData.UserWallet.HardCurrency),
        "SOFT_CURRENCY_BALANCE" => Numeric(() => PlayerData.UserWallet.Energy),
        "CLIENT_VERSION" => Numeric(() => Managers.Get<GR_VersionManager>()?.VersionId),
        "USER_DLP" => Numeric(() => GR_InApps.Instance?.Dlp),
        "COUNTRY_CODE" => Text(() => PlayerData.UserInfo.CountryCode),
        "LANGUAGE" => Text(() => Managers.Get<LocalizationManager>()?.GetCurrentLanguageId()),
        "LAST_PURCHASED_PRODUCT" => Text(() => RuledActionData.CurrentPurchasedProductID),
        "LOCAL_DATE_TIME" => Text(() => WallClock.Now.ToString("G", CultureInfo.CurrentCulture)),
        "LOGIN_TYPE" => Text(() => PlayerFacts.LoginType),
        "PLATFORM" => Text(() => Device.Platform),
        "GROUP_FOR_ABTEST" => IsInGroup,
        "IS_APP_INSTALLED" => appId => appId.Length > 0 && Utils.General.IsAppInstalled(appId),
        "IS_PURCHASE_PRODUCT_AVAILABLE" => productId => GR_InApps.Instance?.IsProductAvailable(productId) ?? false,
        "PROMOTION_IS_ACTIVE" => offerId => GR_PromoManager.Instance?.IsOfferActive(offerId) ?? false,
        "USER_IS_PAYER" => _ => PlayerData.UserInfo.IsPremium,
        "USER_COMPLETED_TUTORIAL" => _ => PlayerFacts.HasCompletedTutorial,
        "IS_IN_LIVE_FINAL_MATCH" => _ => MatchFacts.IsInLiveFinal(),
        _ => null,
    };

    /// <summary>
    /// Compares the invariant text exactly and with case: level 5 matches "5", but not "05". A null
    /// value, such as one from a missing manager, matches nothing.
    /// </summary>
    static Evaluator Text(Func<object?> read) => parameter => read() is { } value && Convert.ToString(value, CultureInfo.InvariantCulture) == parameter;

    /// <summary>
    /// With "&gt;5" a value of 6 holds, and with "3,7" a value of 7 does not. A null value fails
    /// whatever the operator, so an unknown number does not count as small for "&lt;5".
    /// </summary>
    static Evaluator Numeric(Func<long?> read) => parameter => read() is { } value && ComparisonUtils.CompareNumericParameter(parameter, value);

    /// <summary>The parameter is "test=group".</summary>
    static bool IsInGroup(string parameter) =>
        parameter.Split('=') is [var test, { Length: > 0 } group] && Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Get(test) == group;
}
