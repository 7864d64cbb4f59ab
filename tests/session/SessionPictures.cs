namespace Gridora.Tests.Session;

/// <summary>Draws the first session into files, a picture for each step.</summary>
static class SessionPictures
{
    public static void Draw(string folder)
    {
        var data = Directory.CreateTempSubdirectory("session-").FullName;
        SessionWorld.Found(data).GetAwaiter().GetResult();
        var number = 0;
        foreach (var steps in new[] { SessionStep.First, SessionStep.Return })
        {
            using var game = new HeadlessGame(data);
            foreach (var step in steps)
            {
                var name = $"session-{++number:00}-{step.Name}";
                try
                {
                    step.Play(game);
                    // What opens or closes is still moving.
                    game.Run(TimeSpan.FromSeconds(0.5));
                }
                finally
                {
                    game.Shot(Path.Combine(folder, name + ".png"));
                }

                Console.WriteLine(name);
            }
        }

        Directory.Delete(data, true);
    }
}
