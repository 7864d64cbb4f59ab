namespace Gridora.Promotions;

/// <summary>A display component, as the engine, the delegates and the actions see it.</summary>
public interface IPromotionComponent
{
    PromoAnalytics.DisplayGenerationType DisplayGenerationType { get; }

    DisplayType[] DisplayTypes { get; }

    bool ShowsAutoDisplays { get; }

    /// <summary>The most offers it takes; -1 for all.</summary>
    int NumberOfDisplays { get; }

    bool IsShowingDisplay { get; }

    /// <summary>Whether it is enabled and its node is active.</summary>
    bool IsOn { get; }

    bool ShouldSendAnalyticsEvents { get; }

    /// <summary>An offer can be shown now. The list holds all the component's offers, in priority order.</summary>
    void OnOfferIsReady(Offer offer, List<Offer> offers);

    void OnOfferDeactivated(Offer offer);

    void OnRegister(List<Offer> offers);

    bool OfferMeetsRequirementsToShow(Offer offer);

    /// <summary>Shows an offer on request.</summary>
    bool ShowOffer(Offer offer);

    DisplayType GetMainDisplayType(bool isAnalyticsDisplayType = false);

    void CloseDisplay();
}
