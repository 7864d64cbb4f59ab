namespace Gridora.Server;

/// <summary>Simulates the people to whom a player sends an invitation link. Each joins as a new bot, and reports the invitation as a client would.</summary>
static class Contacts
{
    /// <summary>How many people a player knows who do not play yet.</summary>
    public const int PerPlayer = 20;

    /// <param name="label">The link's label. Without one the contact joins, but nobody is credited.</param>
    /// <returns>False if the label is not the sender's own, or the sender has no contact left.</returns>
    public static bool Invite(World world, Player sender, string label)
    {
        var state = world.StateOf<FriendsState>(sender);
        if (state.InvitedContacts >= PerPlayer || (label.Length > 0 && Referrals.SenderOf(world, label) != sender))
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
            var bot = Bots.CreateFreeAgent(world, world.Random.Pick(world.Records.All<Club>()));
            bot.Level = 1;
            world.Registry.Dispatch(Caller.ForBot(world, bot), new() { GenericReferrer = new() { Token = Label } });
        }
    }
}
