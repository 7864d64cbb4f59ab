namespace Gridora.Tests.Session;

// A slow and unreliable network, and a player who does not wait for it.
sealed partial class RandomPlayer
{
    const int RepliesPerDelay = 30;
    const float LongestDelay = 6;
    const int FramesOfPatience = 90;

    /// <summary>What can come between a request and its reply.</summary>
    static readonly Func<RandomPlayer, bool>[] interruptions =
    [
        player => player.DropConnection(), player => player.DropConnection(), player => player.Minimise(), player => player.Sleep(),
        player => player.Kill(), player => player.Escape(), player => player.Click(), player => player.Click(),
    ];

    /// <summary>Most replies arrive at once.</summary>
    float DrawLatency() => random.Next(RepliesPerDelay) == 0 ? random.NextSingle() * LongestDelay : 0;

    bool InterruptRequest()
    {
        if (!IsSignedIn)
            return false;
        Note("hold back the replies");
        game.Latency = () => LongestDelay;
        _ = (random.Next(2) == 0 && Spin()) || Click();
        game.Pass(random.NextSingle());
        _ = Pick(interruptions)!(this);
        game.Latency = DrawLatency;
        return true;
    }

    /// <summary>The game sends the request before it has noticed that the connection is lost.</summary>
    bool ClickWithoutConnection()
    {
        if (!IsSignedIn || PickControl() is not { } node)
            return false;
        Note($"drop the connection while clicking {node.Path}");
        CountClick(node);
        game.HoldAt(node.Rect.ScreenCentre, game.CutConnection);
        return true;
    }

    bool DropConnection()
    {
        if (!IsSignedIn)
            return false;
        var losesReplies = random.Next(2) == 0;
        Note(losesReplies ? "drop the connection and all replies" : "drop the connection");
        game.DropConnection(losesReplies);
        return true;
    }

    /// <summary>Clicks whatever appears after a click, in the first frame in which it can be clicked.</summary>
    bool ClickWhatAppears()
    {
        var known = Controls().ToHashSet();
        if (!Click())
            return false;
        for (var frames = 0; frames < FramesOfPatience; frames++)
        {
            if (Controls().Find(control => !known.Contains(control)) is { } appeared)
                return Hold(appeared, 0.05f);
            game.Pass(1 / 60f);
        }

        return true;
    }

    /// <summary>Often for long enough that everything that was open has ended meanwhile.</summary>
    bool Sleep()
    {
        var span = TimeSpan.FromHours(Pick([0.1, 1, 3, 10, 60]));
        Note($"sleep for {span}");
        game.Sleep(span);
        return true;
    }

    bool Kill()
    {
        Note("kill the game");
        game.KillGame();
        return true;
    }
}
