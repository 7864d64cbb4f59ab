using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Adds the UI's objects to the first scene. They survive scene changes.</summary>
public static class UIRoots
{
    /// <returns>The component through which features map their events to sounds.</returns>
    public static AudioIntegration AddTo(Scene scene, AudioDatabase sounds)
    {
        var root = scene.Child("UI");
        root.Child("Colours").Add<ColorPaletteManager>();
        root.Child("Effects").Add<Prefabs>();
        root.Child("GR_NavigationManager").Add<GR_NavigationManager>();
        root.Child("GR_BackButtonManager").Add<GR_BackButtonManager>();
        root.Child("Audio").Add<Audio>(audio => audio.audioDatabase = sounds);
        GridoraUIRoot.Build(root);
        ServiceImplementationHolder<IConnectionScreens>.Implementation = new ConnectionScreens();
        ServiceImplementationHolder<IConfigurationScreens>.Implementation = root.Child("Configuration").Add<ConfigurationScreens>();
        root.AddModule<AudioManager>();
        return root.Child("Sounds").Add<AudioIntegration>();
    }
}
