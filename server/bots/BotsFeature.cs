namespace Gridora.Server;

/// <summary>Connects the bots to the events that they react to.</summary>
sealed class BotsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.On<ApplicationFiled>((world, filed) => BotCaptains.Review(world, filed.Application));
        // Worlds saved before there was a job queue hold applications without a job.
        registry.On<WorldOpened>((world, _) =>
        {
            foreach (var application in world.Records.Where<Application>(application => application.IsPending))
                BotCaptains.Review(world, application);
        });
    }
}
