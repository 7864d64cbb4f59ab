namespace Gridora.Server;

/// <summary>Simulates the people to whom a player sends an invitation link. Each joins as a new bot, and reports the invitation as a client would.</summary>
static class Contacts
{
    /// <summary>How many people a player knows who do not play yet.</summary>
    public const int PerPlayer = 20;

    /// <returns>False if the label names nobody, or the player has no contact left.</returns>
    public static bool Invite(World world, string label)
    {
        if (Referrals.SenderOf(world, label) is not { IsBot: false } sender || world.StateOf<FriendsState>(sender) is not { InvitedContacts: < PerPlayer } state)
            return false;

        state.InvitedContacts++;
        Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(3, 12)), new JoinJob(label));
        return true;
    }

    [StoredAs("ContactJoins")]
    sealed record JoinJob(string Label) : IJob
    {
        public void Run(World world)
        {
            var bot = Bots.CreateFreeAgent(world, world.Random.Pick(world.Records.Where<Club>(_ => true)));
            bot.Level = 1;
            // A new bot's first shift may begin later, but somebody who has just installed the game is there now.
            world.Registry.Dispatch(Caller.ForBot(world, bot), new() { GenericReferrer = new() { Token = Label } });
        }
    }
}
