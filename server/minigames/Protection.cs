namespace Gridora.Server;

/// <summary>A human player who has been scored on several times is spared from throws for a while.</summary>
static class Protection
{
    public static bool Covers(World world, string playerId) => world.Records.Find<ProtectionState>(playerId)?.Until > world.Now;

    public static void CountHit(World world, Player defender)
    {
        if (++world.StateOf<ProtectionState>(defender).Hits >= Throws.Settings(world).Int("hitsBeforeProtection", 3)) Grant(world, defender);
    }

    public static void Grant(World world, Player player)
    {
        var (state, seconds) = (world.StateOf<ProtectionState>(player), Throws.Settings(world).Int("protectionSeconds", 1800));
        (state.Hits, state.Until) = (0, world.Now.AddSeconds(seconds));
        Inbox.Take(world, player, entry => entry.SkillProtection != null);
        Inbox.Put(world, player, player, new() { SkillProtection = new() { ExpiresOn = state.Until.ToWire(), DurationSecs = (uint)seconds } });
    }
}
