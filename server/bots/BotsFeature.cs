namespace Gridora.Server;

/// <summary>Connects the bots to the events that they react to.</summary>
sealed class BotsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.On<ApplicationFiled>((world, filed) => BotCaptains.Review(world, filed.Application));
        registry.On<ApplicationDecided>((world, decided) => BotTransfers.OnApplicationDecided(world, decided.Application));
        registry.On<Invited>(BotTransfers.OnInvited);
        registry.On<LoggedIn>((world, login) => BotTransfers.OnLoggedIn(world, login.Player));
        // Worlds saved before there was a job queue hold applications without a job.
        registry.On<WorldOpened>((world, _) =>
        {
            foreach (var application in world.Records.Where<Application>(application => application.IsPending))
                BotCaptains.Review(world, application);
            Bots.RenameNamesakes(world);
        });
    }
}
