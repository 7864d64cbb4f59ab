namespace Gridora.Tests.Session;

/// <summary>Plays the session scripts whose class name matches a pattern, and saves a picture at each checkpoint.</summary>
static class SessionPictures
{
    public static void Draw(string folder, string name, (int Width, int Height) size)
    {
        foreach (var script in SessionScript.Matching(name))
            script.Run(options => options with { Width = size.Width, Height = size.Height, PicturePrefix = Path.Combine(folder, script.GetType().Name) });
    }

    public static int PlayInWindow(string folder, string name)
    {
        if (SessionScript.Matching(name) is not [_, ..] scripts)
        {
            Console.Error.WriteLine($"There is no {name} among {string.Join(", ", SessionScript.Matching("").Select(script => script.GetType().Name))}");
            return 1;
        }

        Directory.CreateDirectory(folder);
        try
        {
            using var display = new VirtualDisplay();
            using var window = new SessionWindow(display);
            foreach (var script in scripts)
                script.Run(options => options with { Width = window.Width, Window = window, PicturePrefix = Path.Combine(folder, script.GetType().Name) });
            return 0;
        }
        catch (Exception failure)
        {
            // An unhandled exception would skip the disposal and leave Xvfb running.
            Console.Error.WriteLine(failure);
            return 1;
        }
    }
}
