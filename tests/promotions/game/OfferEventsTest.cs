/*
 * Listens for session and level events in a running game and compares the published names, in
 * order, with the expected list. One repeated, missing or misplaced event fails the comparison.
 */
using Gridora.Promotions;
using Gridora.Tests.Session;

namespace Gridora.Tests.Promotions;

[Collection("host")]
public sealed class OfferEventsTest
{
    [Fact]
    public void The_session_and_each_level_of_a_jump_are_announced_once()
    {
        using var game = new GameHost(new() { Offers = true, PaintsEveryFrame = false });
        game.WaitFor<UIPromoPopup>();
        string[] session = ["SESSION_STARTED", "USER_LOGGED_IN", "USER_LOGGED_IN_AS_GUEST", "IS_NONPAYING_USER"];
        string[] levels = ["PLAYER_LEVEL_UP_2", "PLAYER_EVEN_LEVEL_UP", "PLAYER_LEVEL_UP_3", "PLAYER_ODD_LEVEL_UP"];
        var published = new List<string>();
        // IS_PAYING_USER is listened for but not expected, so announcing it to this player fails
        // the test.
        foreach (var name in session.Concat(levels).Append("IS_PAYING_USER"))
            PromoEventDispatcher.Instance.AddSubscriber(name, (_, _) => published.Add(name), this);

        GR_PromoEvents.TriggerSessionStateEvents();
        // 500 xp lifts the player over levels 2 and 3 in one gift, and each level must still bring
        // its own pair of events.
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=500");
        game.Pass(1);
        Assert.Equal([.. session, .. levels], published);
    }
}
