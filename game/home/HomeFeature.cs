/*
 * Installs the home screen's initializers: the page's own as a module of the main scene, the
 * header's and footer's as objects of the feature.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>The home page, the header and the footer.</summary>
public sealed class HomeFeature : Feature
{
    public override void AddMainSceneObjects(Node node) => node.AddModule<GR_UIMainPageInitializer>();

    protected override void AddObjects(Node node)
    {
        node.Add<GR_UIHeaderInitializer>();
        node.Add<GR_UIFooterInitializer>();
    }
}
