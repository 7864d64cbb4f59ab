using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;

namespace Gridora.Ui;

/// <summary>The UI's part of the first scene. It stays for the whole run.</summary>
public static class UIRoots
{
    public static void AddTo(Scene scene) => Build(scene.Child("UI"));

    public static void Build(Node root)
    {
        root.Child("Colours").Add<ColorPaletteManager>();
        root.Child("Effects").Add<Prefabs>();
        root.Child("GR_NavigationManager").Add<GR_NavigationManager>();
        root.Child("GR_BackButtonManager").Add<GR_BackButtonManager>();
        root.Child("Audio").Add<Audio>();
        GridoraUIRoot.Build(root);
        ServiceImplementationHolder<IConnectionScreens>.Implementation = new ConnectionScreens();
        root.Child("Header").Add<GR_UIHeaderInitializer>();
        root.Child("Footer").Add<GR_UIFooterInitializer>();
        ServiceImplementationHolder<IConfigurationScreens>.Implementation = root.Child("Configuration").Add<ConfigurationScreens>();
        root.AddModule<AudioManager>();
        root.Child("Sounds").Add<AudioIntegration>();
    }
}
