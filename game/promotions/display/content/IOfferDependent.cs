namespace Gridora.Promotions;

/// <summary>A part of a layout that needs to know its offer.</summary>
public interface IOfferDependent
{
    /// <summary>Returns whether an offer was given.</summary>
    bool SetOffer(Offer? offer);
}
