namespace Gridora.Server;

/// <summary>A human player who has been scored on several times is spared from throws for a while.</summary>
static class Protection
{
    public static bool Covers(World world, string playerId) =>
        // A later end comes from a clock that was ahead when the protection was granted.
        world.Records.Find<ProtectionState>(playerId)?.Until is { } until && until > world.Now && until <= world.Now + Length(world);

    public static void CountHit(World world, Player defender)
    {
        if (++world.StateOf<ProtectionState>(defender).Hits >= Throws.Settings(world).Int("hitsBeforeProtection", 3))
            Grant(world, defender);
    }

    public static void Grant(World world, Player player)
    {
        var (state, length) = (world.StateOf<ProtectionState>(player), Length(world));
        (state.Hits, state.Until) = (0, world.Now + length);
        Inbox.Take(world, player, entry => entry.SkillProtection != null);
        Inbox.Put(world, player, player, new() { SkillProtection = new() { ExpiresOn = state.Until.ToWire(), DurationSecs = (uint)length.TotalSeconds } });
    }

    static TimeSpan Length(World world) => TimeSpan.FromSeconds(Throws.Settings(world).Int("protectionSeconds", 1800));
}
