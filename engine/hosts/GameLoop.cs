/*
 * Connects the engine's static services to the platform and then drives them frame by frame for a
 * host. The host constructs the loop, calls Frame until it returns false, and then calls End.
 * Window events act on the loop at once in TakeEvents, while the same list is handed to Input
 * later in the frame. The paused flag cuts a frame short after polling; the focused flag only
 * keeps repeated notices from reaching components.
 */
namespace Gridora.Engine;

/// <summary>The main loop: runs the phases of each frame in a fixed order. The same loop is used with and without a window.</summary>
public sealed class GameLoop
{
    readonly IPlatform platform;
    /// <summary>
    /// Keeps its contents through paused frames, which return before the list is cleared, so the
    /// first running frame delivers them all in order.
    /// </summary>
    readonly List<InputEvent> events = [];
    bool paused;
    bool focused = true;

    public GameLoop(IPlatform platform)
    {
        this.platform = platform;
        WallClock.ReadFrom(() => platform.WallClock);
        Time.ReadFrom(platform);
        Screen.Resize(platform.PixelSize, platform.Density);
        Input.Begin(platform);
        Speakers.Begin(platform.Audio);
        App.Begin();
    }

    /// <summary>Runs a frame. False when the program is to end; then call <see cref="End"/>.</summary>
    public bool Frame()
    {
        if (!paused)
            BeginFrame();
        // Polling can change the flag, so its earlier value is kept. A frame that starts paused
        // and is restored by an event has not advanced the clock yet and does so below; any other
        // running frame already has.
        var slept = paused;
        TakeEvents();
        if (paused)
        {
            if (App.QuitWanted)
                return false;
            platform.WaitForFrame(true);
            return true;
        }

        if (slept)
            BeginFrame();
        Input.Deliver(events);
        // Read before the list is cleared, since the cursor is updated only after drawing.
        var hadEvents = events.Count > 0;
        events.Clear();
        Scenes.LoadPending();
        Steps.Start();
        Motion.Advance();
        Steps.Update();
        Routines.RunDue();
        Steps.LateUpdate();
        Speakers.Mixer.StopIfSilent();
        var drawn = Renderer.Draw(platform);
        Input.UpdateCursor(hadEvents);
        Routines.RunFrameEnd();
        World.DestroyDue();
        Steps.RunAllDestroyed();
        if (drawn)
            platform.EndPicture(Renderer.Changed);
        if (App.QuitWanted)
            return false;
        platform.WaitForFrame(false);
        return true;
    }

    /// <summary>Shuts down: notifies all components, then disables them, then destroys them.</summary>
    public void End()
    {
        App.IsQuitting = true;
        Guarded.Run(() => App.Quitting?.Invoke(), "quitting");
        Steps.Broadcast(static c => c.OnQuit());
        Scenes.EndAll();
        Steps.RunAllDestroyed();
        Preferences.Save();
        App.IsRunning = false;
    }

    void BeginFrame()
    {
        Time.Advance(platform.RealSeconds);
        App.RunPosted();
    }

    /// <summary>Polls the platform and handles window events first, before the player's input is delivered.</summary>
    void TakeEvents()
    {
        // Skips events left from paused frames: with 3 waiting and 2 new, handling starts at index
        // 3, so an old Minimized can't pause the loop again.
        var first = events.Count;
        platform.Poll(events);
        for (var i = first; i < events.Count; i++)
            switch (events[i])
            {
                case InputEvent.Resized:
                    Screen.Resize(platform.PixelSize, platform.Density);
                    break;
                case InputEvent.Minimized:
                    SetFocus(false);
                    SetPaused(true);
                    break;
                case InputEvent.Restored:
                    SetPaused(false);
                    SetFocus(true);
                    break;
                case InputEvent.Focused change:
                    // A focus gain while paused counts as unfocused; Restored sets the focus
                    // itself, after ending the pause.
                    SetFocus(change.On && !paused);
                    break;
                case InputEvent.CloseWanted:
                    App.Quit();
                    break;
            }
    }

    void SetPaused(bool value)
    {
        if (paused == value)
            return;
        paused = value;
        Steps.Broadcast(value ? static c => c.OnPaused(true) : static c => c.OnPaused(false));
        // Saved after the broadcast, so that preferences changed in OnPaused are included.
        if (paused)
            Preferences.Save();
    }

    void SetFocus(bool value)
    {
        if (focused == value)
            return;
        focused = value;
        Steps.Broadcast(value ? static c => c.OnFocused(true) : static c => c.OnFocused(false));
    }
}
