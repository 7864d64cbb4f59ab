/*
 * Matches active offers with the components that can display them, using ComponentPerDisplayType
 * as the lookup. Registering claims display types and passes the component its first offers; later
 * changes reach it through AddOfferToComponents and RemoveOfferFromComponents. Offer lists are
 * rebuilt on each call, so a component that is told of a new offer also gets its full current
 * list.
 */
namespace Gridora.Promotions;

// Distributes the active offers to the display components.
public sealed partial class PromoSystem
{
    public Dictionary<DisplayType, IPromotionComponent> ComponentPerDisplayType { get; } = [];

    /// <summary>Stops at the first display type that is already taken; the component then receives no offers.</summary>
    public void RegisterDisplayComponent(IPromotionComponent component)
    {
        foreach (var type in component.DisplayTypes)
            if (!ComponentPerDisplayType.TryAdd(type, component))
                return;
        component.OnRegister(GetOffersForComponent(component));
    }

    /// <summary>Releases the component's display types, whichever component holds them.</summary>
    public void UnregisterDisplayComponent(IPromotionComponent component)
    {
        foreach (var type in component.DisplayTypes)
            ComponentPerDisplayType.Remove(type);
    }

    public List<IPromotionComponent> GetComponentsWithDisplayTypesOfOffer(Offer offer)
    {
        offer.UpdateDisplayConfigs();
        // An offer without displays gives an empty list, and display types that no component holds
        // are dropped.
        return [.. (offer.Displays ?? []).Select(display => ComponentPerDisplayType.GetValueOrDefault(display.DisplayType)).OfType<IPromotionComponent>()];
    }

    /// <summary>The offers that the component can show now, in priority order.</summary>
    public List<Offer> GetOffersForComponent(IPromotionComponent component)
    {
        var candidates = activeOffers.ToList();
        candidates.ForEach(offer => offer.UpdateOfferPriority());
        candidates.Sort(OfferPriorityComparer.Instance);
        var found = new List<Offer>();
        foreach (var offer in candidates)
            foreach (var type in component.DisplayTypes)
            {
                // A NumberOfDisplays of -1, as in CyclicTable, never equals the count and so sets
                // no limit; 1 ends the search after the first match.
                if (found.Count == component.NumberOfDisplays)
                    return found;
                offer.UpdateDisplayConfigs(type);
                // The Contains test keeps an offer that matches by two of the component's types
                // from being listed twice.
                if (offer.GetDisplay(type) is not null && offer.IsVisible && offer.IsReady
                    && component.OfferMeetsRequirementsToShow(offer) && !found.Contains(offer))
                    found.Add(offer);
            }

        return found;
    }

    public void AddOfferToComponents(Offer offer)
    {
        // A component with nothing to show is not called, and the list can lack the new offer if
        // that one does not qualify.
        foreach (var component in GetComponentsWithDisplayTypesOfOffer(offer))
            if (GetOffersForComponent(component) is { Count: > 0 } offers)
                component.OnOfferIsReady(offer, offers);
    }

    public void RemoveOfferFromComponents(Offer offer)
    {
        foreach (var component in GetComponentsWithDisplayTypesOfOffer(offer))
            component.OnOfferDeactivated(offer);
    }

    /// <summary>
    /// Asks just the first component whose main display type has this name; without one the result
    /// is false.
    /// </summary>
    public bool ShowOfferForDisplayType(string displayTypeName, Offer offer) =>
        GetComponentsWithDisplayTypesOfOffer(offer)
            .Find(component => component.GetMainDisplayType(false).GetName() == displayTypeName)?.ShowOffer(offer) ?? false;
}
