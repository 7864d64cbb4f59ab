namespace Gridora.Server;

static class PlayerStates
{
    /// <summary>The player's record of this type, created with its default values on first use.</summary>
    public static T StateOf<T>(this World world, Player player) where T : PlayerState, new() =>
        world.Records.GetOrAdd<T>(player.Id);

    /// <summary>Raises <see cref="AccountDeleted"/>, then removes all of the player's <see cref="PlayerState"/> records.</summary>
    public static void DeleteAll(World world, Player player)
    {
        world.Raise(new AccountDeleted(player, MaskedId: "x" + world.Random.NextId()));
        var types = world.Features.Select(feature => feature.GetType().Assembly).Distinct().SelectMany(assembly => assembly.GetTypes());
        var remove = typeof(Records).GetMethod(nameof(Records.Remove))!;
        foreach (var type in types.Where(type => type.IsSubclassOf(typeof(PlayerState)) && !type.IsAbstract))
            remove.MakeGenericMethod(type).Invoke(world.Records, [player.Id]);
    }
}
