using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Plays a screen's automatic particle systems just in front of it when it is shown, and clears all of them when it is hidden.</summary>
public sealed class UIParticleSync : Component
{
    public UIObject ui = null!;
    public List<Particles> particles = [];
    public bool stopParticlesOnAwake = true;

    /// <summary>Call at the end of a layout: it collects all particle systems, including inactive ones.</summary>
    public static UIParticleSync AddTo(UIObject screen) =>
        screen.Node.Add<UIParticleSync>(sync => (sync.ui, sync.particles) = (screen, screen.Node.AllBelow<Particles>(withInactive: true)));

    public void SetupParticles(Action<Particles> action)
    {
        foreach (var system in particles.Where(system => system.Alive()))
            action(system);
    }

    protected override void OnCreated()
    {
        ui.ShowStart += _ => SetupParticles(Play);
        ui.HideEnd += _ => ClearParticles();
    }

    // Not in OnCreated: automatic systems start later, when they are enabled.
    protected override void OnStarted()
    {
        if (stopParticlesOnAwake && !ui.IsActive)
            ClearParticles();
    }

    void Play(Particles system)
    {
        if (!system.PlaysAtStart)
            return;
        system.Order = ui.Offset + 1;
        // Activating the screen's node has already started it.
        if (!system.IsPlaying)
            system.Play();
    }

    void ClearParticles() => SetupParticles(system => system.StopAndClear());
}
