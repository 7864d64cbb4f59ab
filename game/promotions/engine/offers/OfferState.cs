/*
 * Names the stages of an offer's life; none follows Killed.
 */
namespace Gridora.Promotions;

public enum OfferState
{
    NotStarted,
    WaitStartTrigger,
    Active,
    WaitWakeUpTrigger,
    Killed,
}
