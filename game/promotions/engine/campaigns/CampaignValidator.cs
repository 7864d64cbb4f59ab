/*
 * Decides whether downloaded offers and campaign lists may be used. Both public Validate methods
 * pass the asset to Accept, which first serializes it and then runs the lazy ProblemsOf iterators;
 * a single problem refuses the asset. The iterators descend from the offer into its displays,
 * actions, triggers and data accesses, and they also fill in defaults on the way, so they change
 * the asset they check. Dates of an accepted offer are corrected afterwards rather than refused.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Checks downloaded campaign data before it is used, and fills in the values that authors may leave out.</summary>
public static partial class CampaignValidator
{
    /// <summary>
    /// The last second that a DateTime can express, so an accepted date can be converted back.
    /// </summary>
    static readonly long latestDate = PromoManager.ToTimestamp(DateTime.MaxValue);

    /// <summary>Logs the problems and returns false if the offer must not be loaded.</summary>
    public static bool Validate(OfferConfig offer)
    {
        if (!Accept(offer, ProblemsOf(offer)))
            return false;
        // A negative value means that no separate end was given. With an EndDate of 500, -1
        // becomes 500.
        if (offer.EndOfActivationDate < 0)
            offer.EndOfActivationDate = offer.EndDate;
        // Without a positive end date there is nothing to compare the other dates with.
        if (offer.EndDate < 1)
            return true;
        // Only logged: the offer is still accepted with these dates.
        if (offer.EndDate < offer.StartDate)
            Log.Warning($"{offer.Name}: EndDate must be later than startDate");
        // With a start of 100 and an end of 500, a value of 300 is kept, while 600 and 100 both
        // become 500.
        if (offer.EndOfActivationDate > offer.EndDate || offer.EndOfActivationDate <= offer.StartDate)
        {
            Log.Warning($"{offer.Name}: EndOfActivationDate must be earlier than endDate and later than startDate");
            offer.EndOfActivationDate = offer.EndDate;
        }

        return true;
    }

    /// <summary>Logs the problems and returns false if the list must not be used. Campaigns with an invalid id are removed from it.</summary>
    public static bool Validate(PackageFile list)
    {
        if (!Accept(list, ProblemsOf(list, list.DataAccessDictionary)))
            return false;
        // An unusable id costs only its own entry, not the list. The refused ones are logged
        // first, since the filter below drops them.
        foreach (var package in list.Packages.Where(package => !IsCampaignId(package.CampaignId)))
            Log.Warning($"The campaign {package.CampaignId} was refused: its id is not a plain name");
        list.Packages = Array.FindAll(list.Packages, package => IsCampaignId(package.CampaignId));
        return true;
    }

    /// <summary>A campaign id becomes a folder name, and must not collide with the engine's own records.</summary>
    static bool IsCampaignId(string id) => PlainName().IsMatch(id) && !id.Equals(PromoSystem.PromoSystemDomain, StringComparison.OrdinalIgnoreCase);

    /// <summary>Logs the problems and returns whether there are none.</summary>
    /// <param name="problems">Enumerated only after the asset is known to contain no nulls.</param>
    internal static bool Accept(SettingsAsset asset, IEnumerable<string> problems)
    {
        List<string> found;
        try
        {
            // The output is thrown away; the pass matters for its exceptions, which keep the
            // checks below from meeting values they would dereference. The runtime type is passed
            // so that the properties of the derived class are covered too.
            JsonSerializer.Serialize(Stream.Null, asset, asset.GetType(), PromoJson.Options);
            // Runs the iterators to their end, inside the try, so all problems are logged at once
            // and all defaults are filled in.
            found = [.. problems];
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            // The serializer throws the latter for a number that is not finite.
            found = [e.Message];
        }

        foreach (var problem in found)
            Log.Warning($"{asset} was refused: {problem}");
        return found.Count == 0;
    }

    /// <summary>
    /// Runs only as it is enumerated, which Accept does after its null check.
    /// </summary>
    static IEnumerable<string> ProblemsOf(OfferConfig offer)
    {
        if (offer.Name.Length == 0)
            yield return "it has no name";
        if (!IsCampaignId(offer.CampaignId))
            yield return $"the campaign id {offer.CampaignId} is not a plain name";
        // A number in the data can produce an enum value that has no name.
        if (!Enum.IsDefined(offer.OfferType))
            yield return $"the offer type {offer.OfferType} is unknown";
        if (new[] { offer.StartDate, offer.EndOfActivationDate, offer.EndDate }.Any(IsOutOfRange))
            yield return "a date is out of range";
        if (offer is { ResumeTriggerConfig: not null, InterruptTriggerConfig: null })
            yield return $"Resume trigger requires an interrupt trigger to be defined - {offer.Name}";
        // Covers the configured values as well as those that data accesses could put in their
        // place later.
        var nested = ProblemsOfValue(offer, offer.DisplayConfigs)
            .Concat(ProblemsOfValue(offer, offer.ActionConfigs))
            .Concat(ProblemsOf(offer, offer.DataAccessDictionary))
            .Concat(offer.GetTriggerConfigs().SelectMany(ProblemsOf));
        foreach (var problem in nested)
            yield return problem;
    }

    static IEnumerable<string> ProblemsOf(TriggerConfig trigger)
    {
        switch (trigger)
        {
            // Stands before the range check, which would find nothing wrong with an empty list.
            case TriggerOnDateConfig { ActivationDates: [] } or TriggerOnRecurringDateConfig { ActivationDates: [] }:
                yield return $"{trigger.TriggerName} must define activation dates.";
                break;
            case TriggerOnDateConfig onDate when onDate.ActivationDates.Any(IsOutOfRange):
            case TriggerOnRecurringDateConfig recurring when recurring.ActivationDates.Any(IsOutOfRange):
                yield return $"{trigger.TriggerName} has a date that is out of range.";
                break;
            case TriggerOnDeltaTimeConfig { DeltaTime: < 1 }:
                yield return $"{trigger.TriggerName} must define a deltaTime.";
                break;
            case TriggerOnEventConfig onEvent:
                // Corrected instead of refused: 0 and -5 become 1, and 3 stays.
                onEvent.MaxCount = Math.Max(1, onEvent.MaxCount);
                if (onEvent.ActivationEventInfo.EventsNames.Count == 0)
                    yield return $"{trigger.TriggerName} must define at least 1 activation event";
                // The index in the message counts from 0.
                foreach (var (index, _) in onEvent.ActivationEventInfo.EventsNames.Index().Where(name => name.Item.Length == 0))
                    yield return $"{trigger.TriggerName} - element {index} in activation events is empty.";
                break;
            // Recursion checks nested triggers at any depth, including their own data accesses.
            case TriggerOnNestedTriggersConfig composite:
                foreach (var problem in composite.TriggerConfigs.SelectMany(ProblemsOf))
                    yield return problem;
                break;
        }

        foreach (var problem in ProblemsOf(trigger, trigger.DataAccessDictionary))
            yield return problem;
    }

    /// <summary>
    /// Checks every value that an access could yield, not just the current one, so a bad value in a
    /// rarely taken branch is found at load time. An access without a root node has no values to
    /// check.
    /// </summary>
    internal static IEnumerable<string> ProblemsOf(object target, Dictionary<string, DataAccess> accesses)
    {
        foreach (var access in accesses.Values)
        {
            if (BindableProperties.Find(target, access.PropertyName) is not { } property)
            {
                yield return $"the property {access.PropertyName} can't be set by data";
                continue;
            }

            foreach (var value in access.RootNode?.GetPossibleValues() ?? [])
            {
                // Null passes, because the setters in BindableProperties handle it: a list is
                // emptied and a single value is left alone.
                if (value is not null && !property.Accepts(value))
                    yield return $"the property {access.PropertyName} can't take a {value.GetType().Name}";
                else if (target is OfferConfig offer)
                    foreach (var problem in ProblemsOfValue(offer, value))
                        yield return problem;
            }
        }
    }

    /// <summary>
    /// Yields nothing for values other than display and action arrays, so callers can pass any
    /// value, null included.
    /// </summary>
    static IEnumerable<string> ProblemsOfValue(OfferConfig offer, object? value)
    {
        if (value is PromotionDisplayConfig[] displays)
        {
            // Three displays of two different types leave 2 distinct ones, and 2 < 3 reports the
            // problem.
            if (displays.DistinctBy(display => display.Type).Count() < displays.Length)
                yield return "it has two displays of one type";
            foreach (var display in displays.Where(display => display.AssetPath.Length > 0 && !SafePath.IsSafe(display.AssetPath)))
                yield return $"the asset path {display.AssetPath} is not safe";
        }

        foreach (var action in value as ActionConfig[] ?? [])
        {
            // ActionManager finds the offer of a delayed action by this name, so it must not stay
            // empty.
            if (action.OfferName.Length == 0)
                action.OfferName = offer.Name;
            if (!ActionManager.IsMethodName(action.MethodName))
                yield return $"the action {action.MethodName} is unknown";
            // An empty address is let through here; DefaultActionDelegate.OpenURL then returns
            // Fail when the button is pressed.
            if (action is { MethodName: ActionConfig.OpenURL, Parameter: not "" } && !IsWebAddress(action.Parameter))
                yield return $"the address of the action {action.ActionId} is not http or https";
        }
    }

    /// <summary>
    /// -1 is allowed as the mark of a date that is not set; -2 is refused.
    /// </summary>
    static bool IsOutOfRange(long date) => date < -1 || date > latestDate;

    /// <summary>
    /// 23:59 is the latest time accepted.
    /// </summary>
    static bool IsOutOfRange(DateComponents date) => !Enum.IsDefined(date.Weekday) || date.Hour > 23 || date.Minute > 59;

    /// <summary>
    /// A relative address such as shop/page fails already at TryCreate.
    /// </summary>
    static bool IsWebAddress(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && WebAddress.IsWeb(uri);

    /// <summary>
    /// Allows 1 to 100 characters, the first a letter or digit. Dots, slashes and spaces are
    /// excluded, so the id stays a single folder name. \z, unlike $, also refuses a trailing line
    /// break.
    /// </summary>
    [GeneratedRegex(@"\A[A-Za-z0-9][A-Za-z0-9_-]{0,99}\z")]
    private static partial Regex PlainName();
}
