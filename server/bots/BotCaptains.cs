using Verdict = Varnu.Teams.JoinRequestResponse.Types.Status;

namespace Gridora.Server;

/// <summary>Bots answer the applications to clubs that have no human captain. They accept four of five.</summary>
static class BotCaptains
{
    /// <summary>Checks the application every now and then until it is decided, because captains sleep and change.</summary>
    public static void Review(World world, Application application) =>
        Jobs.Schedule(world, world.Now.AddSeconds(world.Random.Next(10, 40)), new ReviewJob(application.Id), $"review-{application.Id}");

    [StoredAs("ReviewApplication")]
    sealed record ReviewJob(string ApplicationId) : IJob
    {
        public void Run(World world)
        {
            if (world.Records.Find<Application>(ApplicationId) is not { IsPending: true } application)
                return;

            var captains = world.Records.Get<Club>(application.ClubId).Captains.Select(world.Records.Get<Player>).ToList();
            var verdict = world.Random.Next(5) > 0 ? Verdict.Accepted : Verdict.Refused;
            var answer = new FromClient { JoinRequestResponseRequest = new() { RequestId = ApplicationId, Type = verdict } };
            var answered = captains.All(captain => captain.IsBot) && captains.Any(captain => Bots.TrySend(world, captain, answer));
            if (!answered)
                Review(world, application);
        }
    }
}
