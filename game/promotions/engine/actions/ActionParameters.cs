/*
 * Hands an action delegate the offer and the configured parameter.
 */
namespace Gridora.Promotions;

public readonly record struct ActionParameters(Offer Offer, string ActionConfigParameter);
